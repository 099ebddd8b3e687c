/*
 * Shows an event's title above its opening and closing hour, both converted to local time.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_dungeon;
using dungeon_meta;
using minigame_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>An event in the schedule with its opening and closing time.</summary>
public sealed class DungeonUI_ScheduleOpening : Row<active_info>
{
    public Label m_lbGameTitle = null!, m_lbTime = null!;

    protected override void Show(active_info info)
    {
        m_lbGameTitle.Text = TitleOf(info) ?? "";
        m_lbTime.Text = $"{UiFormat.Hour(UiFormat.Local(info.Open_time))} - {UiFormat.Hour(UiFormat.Local(info.Close_time))}";
    }

    /// <summary>
    /// The zone's type decides in which table Zone_ex_meta_id is looked up. Other types and missing
    /// rows give null, which Show turns into an empty title.
    /// </summary>
    static string? TitleOf(active_info info) => MetaTable.Instance.Get<zone_data>(info.Event_zone_meta_id)?.Type switch
    {
        AreaType_e.MiniGame => MetaTable.Instance.Get<minigame_data>(info.Zone_ex_meta_id)?.Title,
        AreaType_e.Dungeon => MetaTable.Instance.Get<dungeon_data>(info.Zone_ex_meta_id)?.Title,
        _ => null,
    };
}
