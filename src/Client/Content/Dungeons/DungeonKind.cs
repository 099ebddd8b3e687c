/*
 * Maps each supported dungeon type to a record with its processor, windows, tips and rules for
 * leaving. The rows are built in layers: Dungeon sets the common defaults, Alone and Together add
 * the rules for their group, Nest and TimeSpace refine Together, and a row's own "with" has the
 * last word. Callers look up a row through Of and use its settings, while CanRevive and GiveUp
 * pass on to DungeonManager.
 */
using Ardo.Combat;
using Ardo.Runs;
using Ardo.Ui;
using dungeon_meta;
using loading_meta;

namespace Ardo.Content;

/// <summary>The settings of each dungeon type.</summary>
public sealed record DungeonKind : RunKind
{
    const int LEAVE = 900971985, LEAVE_TEXT = 900971986;

    /// <summary>
    /// A type without a row makes Of return null, so a new type needs an entry here.
    /// </summary>
    static readonly Dictionary<DungeonType_e, DungeonKind> s_rows = new()
    {
        [DungeonType_e.Abyss] = Alone(eUI_TYPE.DungeonAbyss) with { Play = By<AbyssProcessor>, Tips = ConditionType_e.DUNGEON_ABYSS },
        [DungeonType_e.GuildDungeon] = Alone(eUI_TYPE.DungeonAbyss) with
        {
            Play = By<AbyssProcessor>, Tips = ConditionType_e.DUNGEON_ABYSS,
            StartsByItself = false,
        },
        [DungeonType_e.SpecialDungeon] = Alone(eUI_TYPE.DungeonSpecial) with
        {
            Play = By<SpecialDungeonProcessor>,
            PaysOnLeaving = true,
            Tips = ConditionType_e.DUNGEON_SPECIAL_DUNGEON,
        },
        [DungeonType_e.DarkLair] = Alone(eUI_TYPE.DungeonDarklair) with
        {
            Play = By<DarkLairProcessor>,
            Tips = ConditionType_e.DUGEON_DARKLAIR,
            Loading = eUI_TYPE.Loading,
            Result = eUI_TYPE.DarklairResult,
            Count = CountdownUI.eContents.Colosseum,
        },
        [DungeonType_e.Nest] = Nest() with { Tips = ConditionType_e.DUNGEON_NEST },
        [DungeonType_e.Hell] = Nest() with { Tips = ConditionType_e.DUNGEON_NEST_HELL },
        [DungeonType_e.SpecialWyrmhold] = Together(eUI_TYPE.DungeonNest) with
        {
            Play = By<SpecialWyrmholdProcessor>,
            Tips = ConditionType_e.DUNGEON_WYRMHOLD,
        },
        [DungeonType_e.GuildDungeonRaid] = Together(eUI_TYPE.GameBoard, eUI_TYPE.DungeonNest) with
        {
            Play = By<GuildRaidProcessor>,
            Tips = ConditionType_e.DUNGEON_NEST,
        },
        [DungeonType_e.Darknest] = TimeSpace(ConditionType_e.GARDEN_DARK_NEST),
        [DungeonType_e.Darknest_Hardcore] = TimeSpace(ConditionType_e.GARDEN_DARK_NEST_HARDCORE),
        [DungeonType_e.Darknest_Light] = TimeSpace(ConditionType_e.GARDEN_DARK_NEST_LIGHT),
        [DungeonType_e.Wyrmhold] = TimeSpace(ConditionType_e.GARDEN_WYRMHOLD),
        [DungeonType_e.Wyrmhold_Hardcore] = TimeSpace(ConditionType_e.GARDEN_WYRMHOLD_HARDCORE),
        [DungeonType_e.Wyrmhold_Light] = TimeSpace(ConditionType_e.GARDEN_WYRMHOLD_LIGHT),
    };

    /// <summary>Whether auto-play begins with the dungeon. Otherwise it begins after the boss's introduction.</summary>
    public bool StartsByItself { get; private init; }

    /// <summary>Whether players who leave early get a reward for their progress and see the result.</summary>
    public bool PaysOnLeaving { get; private init; }

    /// <summary>Whether the boards (timer, score and so on) stay open after the end, until the result window covers them.</summary>
    public bool KeepsBoards { get; private init; }

    public override bool CanRevive => DungeonManager.CanDungeonRevival();

    /// <summary>
    /// Many rows share a result window, so duplicates are removed: DarkLair has DarklairResult, and
    /// the other rows keep DungeonResult from Dungeon.
    /// </summary>
    public static IEnumerable<eUI_TYPE> Results => s_rows.Values.Select(kind => kind.Result).Distinct();

    public static DungeonKind? Of(DungeonType_e type) => s_rows.GetValueOrDefault(type);

    public override void GiveUp() => DungeonManager.GiveupDungeon();

    protected override void Leave()
    {
        // Only SpecialDungeon sets PaysOnLeaving, so leaving it counts as giving up; the other
        // types take the base class's way out.
        if (PaysOnLeaving) GiveUp();
        else base.Leave();
    }

    /// <summary>
    /// GuildDungeon starts from this too but switches StartsByItself off again.
    /// </summary>
    static DungeonKind Alone(params eUI_TYPE[] boards) => Dungeon(boards) with { StartsByItself = true };

    /// <summary>
    /// StartsByItself stays false here, the default of a bool, so auto-play waits for the boss's
    /// introduction.
    /// </summary>
    static DungeonKind Together(params eUI_TYPE[] boards) => Dungeon(boards) with { HasRoles = true, KeepsBoards = true };

    static DungeonKind Nest() => Together(eUI_TYPE.GameBoard, eUI_TYPE.DungeonNest) with { Play = By<NestProcessor> };

    /// <summary>
    /// Turns off the KeepsBoards that Together has just set, so the order of the two matters.
    /// </summary>
    static DungeonKind TimeSpace(ConditionType_e tips) => Together(eUI_TYPE.GameBoard, eUI_TYPE.DungeonNest) with
    {
        Play = By<WyrmholdProcessor>,
        Tips = tips,
        KeepsBoards = false,
        Count = CountdownUI.eContents.Colosseum,
    };

    /// <summary>
    /// Each row passes through here, so a change of these defaults reaches every type that doesn't
    /// override them; DarkLair replaces both Loading and Result.
    /// </summary>
    static DungeonKind Dungeon(eUI_TYPE[] boards) =>
        new() { Loading = eUI_TYPE.LoadingDungeon, Boards = boards, Result = eUI_TYPE.DungeonResult, Leaving = new(LEAVE, LEAVE_TEXT) };
}
