/*
 * Looks up the zone through the pool's trigger and shows the buff only while its end time lies
 * ahead of the server's clock. LifeConditionUI refreshes the rows every second, so a buff that
 * runs out disappears while the window is open.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_area;
using buff_meta;
using trigger_meta;
using zone_meta;

namespace Ardo.Progression;

/// <summary>Shows a hot spot with its zone, its current buff and the buff's remaining time.</summary>
public sealed class SpaPoolRow : Row<spa_trigger>
{
    const int ONLY_WATER = 85074;

    public Label m_lbName = null!, m_lbWater = null!, m_lbTime = null!;

    protected override void Show(spa_trigger pool)
    {
        m_lbName.Text = MetaTable.Instance.Get<zone_data>(MetaTable.Instance.Get<trigger_data>(pool.Trigger_meta_id)?.Zone_meta_id ?? 0)?.ZoneName ?? "";
        TimeSpan left = TimeSpan.FromTicks(pool.End_time - TimeManager.ServerTicks);
        // An expired buff is treated like a missing one: both give null, which leads to the plain
        // water text and an empty time below.
        buff_data? water = left > TimeSpan.Zero ? MetaTable.Instance.Get<buff_data>(pool.Buff_meta_id) : null;
        m_lbWater.Text = water?.BuffName ?? LocalizeText.Translation(ONLY_WATER);
        m_lbTime.Text = water is null ? "" : UiFormat.TimeLeft(left);
    }
}
