using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;
using dungeongroup_meta;

namespace Ardo.Content;

/// <summary>The list of dungeon types.</summary>
public sealed class DungeonUI_Select : Component
{
    /// <summary>The dungeon types in the order of the list.</summary>
    static readonly DungeonType_e[] s_doors = [DungeonType_e.Abyss, DungeonType_e.SpecialDungeon, DungeonType_e.Nest, DungeonType_e.Hell,
        DungeonType_e.DarkLair, DungeonType_e.SpecialWyrmhold];

    public RowPool<DungeonGroupStatus> m_listItems = null!;

    /// <summary>Returns the table row of a dungeon type. If there are several rows, the last row counts.</summary>
    public static dungeongroup_data? GetGroupMeta(DungeonType_e type) => MetaTable.Instance.All<dungeongroup_data>().LastOrDefault(row => row.Type == type);

    /// <summary>The dark lair isn't shown until it is open; the other types are shown as locked.</summary>
    static bool IsShown(DungeonType_e type) =>
        type != DungeonType_e.DarkLair || ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Dungeon_DarkLair);

    /// <summary>Fills the list, and highlights the first type that the player can still enter today.</summary>
    public void UpdateList()
    {
        DungeonGroupStatus[] doors = [.. s_doors.Where(IsShown).Select(GetGroupMeta).OfType<dungeongroup_data>().Select(DungeonGroupStatus.Of)];
        int best = Array.FindIndex(doors, door => door.State == DungeonGroupStatus.eState.Open);
        m_listItems.Fill(doors.Select((door, place) => door with { IsBest = place == best }));
    }
}
