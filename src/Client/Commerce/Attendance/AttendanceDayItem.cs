using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using reward_meta;

namespace Ardo.Commerce;

/// <summary>One day on an attendance board.</summary>
public sealed class AttendanceDayItem : Row<AttendanceDay>
{
    public Label m_lbDay = null!;
    public RewardItem m_rewardItem = null!;
    public Node m_objComplete = null!, m_objEffectSelect = null!;

    protected override void Show(AttendanceDay data)
    {
        m_lbDay.Text = UiFormat.Number(data.Day);
        if (MetaTable.Instance.Get<reward_data>(data.RewardMetaId) is { } reward) m_rewardItem.Set(RewardItem.CreateRewardTypeData(reward));
        m_rewardItem.Explains = !data.Receivable;
        (m_objComplete.Active, m_objEffectSelect.Active) = (data.Received, data.Receivable);
        // A click on an available reward receives it; a click on any other reward shows its tooltip.
        ItemTipButton? tip = m_rewardItem.m_texItem.Node.Get<ItemTipButton>();
        if (data.Receivable) tip?.OffToolTip();
        else tip?.OnToolTip();
    }
}
