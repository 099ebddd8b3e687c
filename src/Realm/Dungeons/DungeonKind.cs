using dungeon_meta;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>What the realm has to know of a kind of dungeons, besides the tables.</summary>
/// <param name="Type">Which kind.</param>
/// <param name="Entries">How often a day somebody may go into each of them; 0 for as often as he can pay.</param>
/// <param name="Deed">What quests and missions call a run through one.</param>
/// <param name="Board">Where the points of its runs are gathered, if anywhere.</param>
sealed record DungeonKind(DungeonType_e Type, int Entries, QuestCategory_e Deed, rank_type_e Board = 0)
{
    static readonly DungeonKind[] s_all =
    [
        new(DungeonType_e.Abyss, 2, QuestCategory_e.AbyssDungeon, rank_type_e.abyss),
        new(DungeonType_e.SpecialDungeon, 1, QuestCategory_e.SpecialDungeon),
        new(DungeonType_e.Nest, 0, QuestCategory_e.Nest, rank_type_e.nest),
        new(DungeonType_e.Hell, 0, QuestCategory_e.Hell, rank_type_e.hell),
        new(DungeonType_e.DarkLair, 0, QuestCategory_e.DarkLair),
        new(DungeonType_e.Darknest, 0, QuestCategory_e.Darknest),
        new(DungeonType_e.Darknest_Light, 0, QuestCategory_e.Darknest),
        new(DungeonType_e.Darknest_Hardcore, 0, QuestCategory_e.Darknest),
        new(DungeonType_e.Wyrmhold, 0, QuestCategory_e.WyrmholdDungeon),
        new(DungeonType_e.Wyrmhold_Light, 0, QuestCategory_e.WyrmholdDungeon),
        new(DungeonType_e.Wyrmhold_Hardcore, 0, QuestCategory_e.WyrmholdDungeon),
        new(DungeonType_e.SpecialWyrmhold, 0, 0, rank_type_e.specialwyrmhold),
        new(DungeonType_e.GuildDungeonRaid, 0, QuestCategory_e.DungeonGuildRaid),
        new(DungeonType_e.GuildDungeon, 1, 0),
    ];

    /// <summary>Nests and kilns count as one for some quests.</summary>
    public bool IsNest => Type is DungeonType_e.Nest or DungeonType_e.Hell;

    /// <summary>Entered from the garden of rooms.</summary>
    public bool IsGarden =>
        Type is DungeonType_e.Darknest or DungeonType_e.Darknest_Light or DungeonType_e.Darknest_Hardcore or DungeonType_e.Wyrmhold
            or DungeonType_e.Wyrmhold_Light or DungeonType_e.Wyrmhold_Hardcore;

    public static DungeonKind Of(DungeonType_e type) =>
        Array.Find(s_all, kind => kind.Type == type) ?? throw new InvalidDataException($"Nothing is known of dungeons of the kind {type}.");
}
