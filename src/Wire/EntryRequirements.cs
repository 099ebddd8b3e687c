using dungeon_meta;
using dungeon_step_meta;
using guildwar_meta;
using minigame_meta;
using result_code;

namespace Ardo.Wire;

/// <summary>What a dungeon, a match, a war or a game asks of whoever wants to go in. The game's buttons and the realm's refusals follow from it.</summary>
public sealed record EntryRequirements
{
    public int Level { get; init; }

    /// <summary>The quest that comes before it; 0 for none.</summary>
    public int Quest { get; init; }

    /// <summary>How often one may go in today, and how often one has; 0 for as often as one can pay.</summary>
    public int Entries { get; init; }

    public int Used { get; init; }

    /// <summary>What keeps it shut, whatever somebody has: its hours, the floor below it, his guild. Nothing while it is open.</summary>
    public ResultCode_e? ClosedReason { get; init; }

    public int Energy { get; init; }

    /// <summary>The item that is left at the door, and how many of it.</summary>
    public int Key { get; init; }

    public int Keys { get; init; }

    public bool NeedsPet { get; init; }

    public bool NeedsMount { get; init; }

    public static EntryRequirements Of(dungeon_data dungeon, dungeon_step_data step) => new()
    {
        Level = step.LimitLevel, Quest = dungeon.Quest_meta_condition, Energy = step.NeedEnergyPoint,
        Key = step.Need_item_meta_id, Keys = step.Need_item_meta_id > 0 ? Math.Max(1, step.Need_item_count) : 0,
    };

    public static EntryRequirements Of(minigame_data game) =>
        new() { Level = game.LimitLevel, NeedsPet = game.Type == minigame_type.pet, NeedsMount = game.Type == minigame_type.racing };

    public static EntryRequirements Of(guildwar_data war) => new() { Energy = war.NeedEnergyPoint };

    /// <summary>A key is spent there, so everybody is asked once more before it begins.</summary>
    public static bool NeedsReadyCheck(dungeon_data dungeon) => dungeon.Type is DungeonType_e.Nest or DungeonType_e.Hell;

    /// <summary>What speaks against somebody's going in, the weightiest first; none if nothing does.</summary>
    public ResultCode_e? ProblemOf(EntryCandidate who) =>
        who.Level < Level ? ResultCode_e.LEVEL_ERROR
        : Quest > 0 && !who.HasDone(Quest) ? ResultCode_e.ZONE_ENTER_PRIOR_QUEST_UNCLEAR
        : Entries > 0 && Used >= Entries ? ResultCode_e.DUNGEON_USE_COUNT_OVER
        : ClosedReason is { } shut ? shut
        : who.Energy < Energy ? ResultCode_e.DUNGEON_NOT_ENOUGH_ENERGY
        : Keys > 0 && who.CountOf(Key) < Keys ? ResultCode_e.NOT_ENOUGH_MONEY
        : NeedsPet && !who.HasPet ? ResultCode_e.PET_EQUIP_ERROR
        : NeedsMount && !who.HasMount ? ResultCode_e.VEHICLE_USE_NOT_EQUIP_STATUS
        : null;
}
