using dungeon_meta;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Properties of a dungeon type that aren't in the tables.</summary>
/// <param name="Type">The dungeon type.</param>
/// <param name="Entries">How often a character can enter each dungeon per day without paying for a reset; 0 for no limit.</param>
/// <param name="Deed">The quest objective that a completed dungeon counts for.</param>
/// <param name="Board">The ranking for points from this type; 0 for none.</param>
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

    /// <summary>Whether this is a Nest or Hell dungeon. Some quests treat these two types as the same.</summary>
    public bool IsNest => Type is DungeonType_e.Nest or DungeonType_e.Hell;

    /// <summary>Whether the dungeon is entered through the time-space garden.</summary>
    public bool IsGarden =>
        Type is DungeonType_e.Darknest or DungeonType_e.Darknest_Light or DungeonType_e.Darknest_Hardcore or DungeonType_e.Wyrmhold
            or DungeonType_e.Wyrmhold_Light or DungeonType_e.Wyrmhold_Hardcore;

    public static DungeonKind Of(DungeonType_e type) =>
        Array.Find(s_all, kind => kind.Type == type) ?? throw new InvalidDataException($"Nothing is known of dungeons of the kind {type}.");
}
