using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>The card with which the tale ends, line by line. The way to the town takes it away.</summary>
public sealed class PrologueTitle_End : UIBase2D
{
    public List<AlphaTween> m_TweenAlphas = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.PrologueTitle_End;

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    public float GetTweenTime() => Node.Get<AlphaTween>()?.Duration ?? 0;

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
