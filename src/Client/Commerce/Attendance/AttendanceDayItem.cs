using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using reward_meta;

namespace Ardo.Commerce;

/// <summary>One day on an attendance board.</summary>
public sealed class AttendanceDayItem : Row<AttendanceDay>
{
    const int DAY = 82627;

    /// <summary>Whether the day is shown as "Day 3" and not as a number only.</summary>
    public bool m_bInWords;
    public Label m_lbDay = null!;

    /// <summary>Title and icon of the day. Only the pages of events have them.</summary>
    public Label? m_lbTitle;
    public Sprite? m_sprIcon;

    public RewardItem m_rewardItem = null!;
    public Node m_objComplete = null!, m_objEffectSelect = null!;

    protected override void Show(AttendanceDay data)
    {
        m_lbDay.Text = m_bInWords ? LocalizeText.Translation(DAY, data.Day) : UiFormat.Number(data.Day);
        m_lbTitle?.Text = data.Title;
        m_sprIcon?.SpriteName = AttendanceLookups.GetAttendecneTypeSprName(data.Type);
        if (MetaTable.Instance.Get<reward_data>(data.RewardMetaId) is { } reward) m_rewardItem.Set(RewardItem.CreateRewardTypeData(reward));
        m_rewardItem.Explains = !data.Receivable;
        (m_objComplete.Active, m_objEffectSelect.Active) = (data.Received, data.Receivable);
        // A click on an available reward receives it; a click on any other reward shows its tooltip.
        ItemTipButton? tip = m_rewardItem.m_texItem.Node.Get<ItemTipButton>();
        if (data.Receivable) tip?.OffToolTip();
        else tip?.OnToolTip();
    }
}
