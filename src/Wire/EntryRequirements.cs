using dungeon_meta;
using dungeon_step_meta;
using guildwar_meta;
using minigame_meta;
using result_code;
using zone_meta;

namespace Ardo.Wire;

/// <summary>
/// What a character needs to enter a dungeon, a match, a guild war or a mini game. The client uses this for its buttons, and the server to refuse requests.
/// </summary>
public sealed record EntryRequirements
{
    public int Level { get; init; }

    /// <summary>ID of the quest that has to be completed first; 0 for none.</summary>
    public int Quest { get; init; }

    /// <summary>How often a character may enter on one day; 0 for no limit.</summary>
    public int Entries { get; init; }

    /// <summary>How often the character has entered today.</summary>
    public int Used { get; init; }

    /// <summary>Why nobody can enter now, for example outside the opening hours; null while the content is open.</summary>
    public ResultCode_e? ClosedReason { get; init; }

    public int Energy { get; init; }

    /// <summary>ID of the item that is used up on entry; <see cref="Keys"/> is how many are used up.</summary>
    public int Key { get; init; }

    public int Keys { get; init; }

    public bool NeedsPet { get; init; }

    public bool NeedsMount { get; init; }

    public static EntryRequirements Of(dungeon_data dungeon, dungeon_step_data step) => new()
    {
        Level = step.LimitLevel, Quest = dungeon.Type == DungeonType_e.Abyss ? dungeon.Quest_meta_condition : 0, Energy = step.NeedEnergyPoint,
        Key = step.Need_item_meta_id, Keys = step.Need_item_meta_id > 0 ? Math.Max(1, step.Need_item_count) : 0,
    };

    public static EntryRequirements Of(minigame_data game) =>
        new() { Level = game.LimitLevel, NeedsPet = game.Type == minigame_type.pet, NeedsMount = game.Type == minigame_type.racing };

    public static EntryRequirements Of(guildwar_data war, zone_data zone) => new() { Level = zone.Restraint_level, Energy = war.NeedEnergyPoint };

    /// <summary>Whether all players have to confirm once more before the start, because an item is used up on entry.</summary>
    public static bool NeedsReadyCheck(dungeon_data dungeon) => dungeon.Type is DungeonType_e.Nest or DungeonType_e.Hell;

    /// <summary>Returns the most important reason why a character can't enter; null if it can.</summary>
    public ResultCode_e? ProblemOf(EntryCandidate who) => ProblemsOf(who).Cast<ResultCode_e?>().FirstOrDefault();

    /// <summary>Returns all reasons why a character can't enter, the most important one first.</summary>
    public IEnumerable<ResultCode_e> ProblemsOf(EntryCandidate who)
    {
        if (who.Level < Level) yield return ResultCode_e.LEVEL_ERROR;
        if (Quest > 0 && !who.HasDone(Quest)) yield return ResultCode_e.ZONE_ENTER_PRIOR_QUEST_UNCLEAR;
        if (Entries > 0 && Used >= Entries) yield return ResultCode_e.DUNGEON_USE_COUNT_OVER;
        if (ClosedReason is { } shut) yield return shut;
        if (who.Energy < Energy) yield return ResultCode_e.DUNGEON_NOT_ENOUGH_ENERGY;
        if (Keys > 0 && who.CountOf(Key) < Keys) yield return ResultCode_e.NOT_ENOUGH_MONEY;
        if (NeedsPet && !who.HasPet) yield return ResultCode_e.PET_EQUIP_ERROR;
        if (NeedsMount && !who.HasMount) yield return ResultCode_e.VEHICLE_USE_NOT_EQUIP_STATUS;
    }
}
