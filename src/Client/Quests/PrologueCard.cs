using Ardo.Dialogue;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Base of the prologue's title cards. Hides the names above units, which would stand behind the text.</summary>
public abstract class PrologueCard : UIBase2D
{
    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    public float GetTweenTime() => Node.Get<AlphaTween>()?.Duration ?? 0;

    protected override void OnOpen()
    {
        base.OnOpen();
        DialogUI.ShowNames(false);
        Keep(new Subscription(() => DialogUI.ShowNames(true)));
    }
}
