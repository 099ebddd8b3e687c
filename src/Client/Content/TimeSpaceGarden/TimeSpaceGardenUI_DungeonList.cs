/*
 * Fills a grid with the released dungeon groups of the type in Type and hands opening times from
 * the server to the matching cards.
 */
using Ardo.Data;
using Ardo.Ui;
using dungeon_meta;
using dungeongroup_meta;

namespace Ardo.Content;

/// <summary>Lists the dungeons of one type.</summary>
public sealed class TimeSpaceGardenUI_DungeonList : Page
{
    public RowPool<dungeongroup_data> m_grid = null!;

    /// <summary>
    /// Must be set before the page is shown, because OnShow reads it and the setter doesn't refill
    /// the grid.
    /// </summary>
    public DungeonType_e Type { get; set; }

    protected override void OnShow()
    {
        On<Message.TimeSpaceActiveInfo>(message => m_grid.Rows.Cast<TimeSpaceGardenUI_DungeonItem>()
            .FirstOrDefault(row => row.reqMetaId == message.activeInfo.Event_zone_meta_id)?.CheckLightModeOpenTime(message.activeInfo));
        // A group without dungeon ids passes IsKnown, as All is true for an empty list.
        m_grid.Fill(MetaTable.Instance.All<dungeongroup_data>().Where(group => group.Type == Type && IsKnown(group)));
    }

    /// <summary>Returns whether all dungeons of a group have been released.</summary>
    static bool IsKnown(dungeongroup_data group) =>
        (group.Dugeon_meta_ids ?? []).All(id => MetaTable.Instance.Get<dungeon_data>(id) is { } row && ArdoEx.CheckMilestone(row, bChkStep: false));
}
