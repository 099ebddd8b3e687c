using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The player has fallen in a match: who it was, and when he gets up again.</summary>
public sealed class ColosseumUI_Die : UIBase2D, IUIParam<ColosseumDieParam>
{
    const int BACK_IN = 23377;

    public Label m_lbCount = null!;
    public RowPool<ColosseumAttackerInfo> m_reuseGrid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumDie;

    /// <summary>Nobody goes back from here; it closes by itself.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(ColosseumDieParam param)
    {
        m_reuseGrid.Fill([.. PvpManager.Instance?.Processor?.getAttackerInfos ?? []]);
        StopRoutines();
        StartRoutine(coCount(param.count));
    }

    IEnumerator coCount(int left)
    {
        for (double end = Clock.WallTime + left; left > 0; left = (int)Math.Round(end - Clock.WallTime))
        {
            m_lbCount.Text = LocalizeText.Translation(BACK_IN, left);
            yield return Wait.RealSeconds(1);
        }
        MessageSender.Instance.ColosseumAttackerClear();
        SelfClose();
    }
}
