/*
 * Looks up the settings of a guild war or colosseum match by its type. The rows are built once
 * from templates: War and Match fill in the common values, Dual refines Match, and a
 * with-expression replaces what differs in a row. RunKind.Of finds a row through Of, and the row's
 * Play then adds the processor to a node.
 */
using Ardo.Combat;
using Ardo.Guilds;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Content;

/// <summary>The matches of the colosseum and the wars of guilds.</summary>
public sealed record MatchKind : RunKind
{
    const int WAR_TURNS = 23322, HUNT_TURNS = 900981671, TEAM = 52188, DUAL = 52187, FREE_FOR_ALL = 52189;

    /// <summary>
    /// A with-expression changes a copy after the template has run. TerritoryWar thus swaps
    /// GuildWarProcessor for its own processor but keeps War's StartTime of 1.5.
    /// </summary>
    static readonly Dictionary<GuildWarType_e, MatchKind> s_rows = new()
    {
        [GuildWarType_e.HUNT] = War(eUI_TYPE.GuildWarHuntBoard) with { SuddenDeath = HUNT_TURNS },
        [GuildWarType_e.FreeForAll] = War(eUI_TYPE.GuildWarBoard),
        [GuildWarType_e.Occupation] = War(eUI_TYPE.GuildWarOccupationBoard),
        [GuildWarType_e.TerritoryWar] = War(eUI_TYPE.GuildTerritoryInGameHUD, eUI_TYPE.GuildTerritoryInGameBoard) with { Play = By<TerritoryWarProcessor> },
        [GuildWarType_e.TeamDeathmatch] = Match(eUI_TYPE.ColosseumLoading, eUI_TYPE.GameBoard, eUI_TYPE.ColosseumBoardTeam) with
        {
            HasRoles = true,
            Winner = eUI_TYPE.ColosseumWinnerTeam,
            Play = By<ColosseumTeamPvpProcessor>,
            Title = TEAM,
        },
        [GuildWarType_e.Dualmatch] = Dual() with { Play = By<ColosseumDualPvpProcessor> },
        [GuildWarType_e.Bot_Dualmatch] = Dual() with { Play = By<ColosseumBotDualPvpProcessor> },
        [GuildWarType_e.ColosseumFreeForAll] = Match(eUI_TYPE.ColosseumLoading, eUI_TYPE.ColosseumBoardFreeForAll) with
        {
            HasRoles = true,
            Winner = eUI_TYPE.ColosseumWinnerFreeForAll,
            Play = By<ColosseumFreeForAllPvpProcessor>,
            Title = FREE_FOR_ALL,
        },
    };

    /// <summary>The text for the last minutes, in which everything counts.</summary>
    public int SuddenDeath { get; private init; } = WAR_TURNS;

    /// <summary>Shows who won, before the result.</summary>
    public eUI_TYPE Winner { get; private init; }

    /// <summary>The text that names it when it is over.</summary>
    public int Title { get; private init; }

    /// <summary>
    /// A type without a row gives null, which RunKind.Of passes on to its caller.
    /// </summary>
    public static MatchKind? Of(GuildWarType_e type) => s_rows.GetValueOrDefault(type);

    /// <summary>
    /// The order of the arguments is the order in which the boards open. Count isn't set and stays
    /// Etc.
    /// </summary>
    static MatchKind War(params eUI_TYPE[] boards) => new()
    {
        Loading = eUI_TYPE.LoadingGuild,
        Boards = boards,
        HasRoles = true,
        IsByHand = true,
        Result = eUI_TYPE.GuildWarResultPopup,
        StartTime = 1.5f,
        Play = By<GuildWarProcessor>,
    };

    /// <summary>
    /// Leaves Play null, so each row built on it has to name its processor. StartTime stays at the
    /// inherited 2.
    /// </summary>
    static MatchKind Match(eUI_TYPE loading, params eUI_TYPE[] boards) => new()
    {
        Loading = loading,
        Boards = boards,
        IsByHand = true,
        Result = eUI_TYPE.ColosseumResult,
        Count = CountdownUI.eContents.Colosseum,
    };

    /// <summary>
    /// HasRoles stays false for duels, unlike in the other colosseum rows.
    /// </summary>
    static MatchKind Dual() => Match(eUI_TYPE.ColosseumLoadingDual, eUI_TYPE.ColosseumBoardDual) with { Winner = eUI_TYPE.ColosseumWinnerDual, Title = DUAL };
}
