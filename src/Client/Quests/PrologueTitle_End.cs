using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Card at the end of the prologue, which appears line by line. It disappears when the player is moved to the town.</summary>
public sealed class PrologueTitle_End : PrologueCard
{
    public List<AlphaTween> m_TweenAlphas = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.PrologueTitle_End;

    public void OnRunTween()
    {
        foreach (AlphaTween tween in m_TweenAlphas)
        {
            tween.Reset(forward: true);
            tween.PlayForward();
        }
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        OnRunTween();
    }
}
