using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Counts the time that the player has waited for a match, with a button to give up.</summary>
public sealed class ColosseumMatchingUI : UIBase2D, IUIParam<UIEmptyParam>
{
    public Label m_lbTime = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumMatching;

    public void Set(UIEmptyParam param)
    {
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        double start = Clock.WallTime;
        Repeat(1, () => m_lbTime.Text = UiFormat.LongClock(TimeSpan.FromSeconds(Clock.WallTime - start)));
    }

    [Bound]
    void OnClickCancel()
    {
        NetworkManager.Instance?.cq_matching_cancel(0);
        SelfClose();
    }
}
