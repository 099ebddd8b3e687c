using Ardo.Data;
using Ardo.Ui;
using dungeon_meta;
using dungeongroup_meta;

namespace Ardo.Content;

/// <summary>A door for each kind of dungeons.</summary>
public sealed class DungeonUI_Select : Component
{
    /// <summary>In the order of the doors.</summary>
    static readonly DungeonType_e[] s_doors = [DungeonType_e.Abyss, DungeonType_e.SpecialDungeon, DungeonType_e.Nest, DungeonType_e.Hell,
        DungeonType_e.DarkLair, DungeonType_e.SpecialWyrmhold];

    public RowPool<DungeonGroupStatus> m_listItems = null!;

    /// <summary>With several rows of a kind the last one counts.</summary>
    public static dungeongroup_data? GetGroupMeta(DungeonType_e type) => MetaTable.Instance.All<dungeongroup_data>().LastOrDefault(row => row.Type == type);

    /// <summary>The first one behind which something is left for today shines.</summary>
    public void UpdateList()
    {
        DungeonGroupStatus[] doors = [.. s_doors.Select(GetGroupMeta).OfType<dungeongroup_data>().Select(DungeonGroupStatus.Of)];
        int best = Array.FindIndex(doors, door => door.State == DungeonGroupStatus.eState.Open);
        m_listItems.Fill(doors.Select((door, place) => door with { IsBest = place == best }));
    }
}
