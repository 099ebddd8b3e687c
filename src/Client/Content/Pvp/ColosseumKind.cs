/*
 * Maps each supported match type to its windows, processor, title and leave texts. Match builds
 * the common settings, Dual adapts them for both duels, and the table completes each row through
 * with-expressions, which copy the record. Of finds a row, and AskToLeave uses the row's own
 * Leaving texts.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using guildwar_meta;

namespace Ardo.Content;

/// <summary>The settings of each type of colosseum match.</summary>
public sealed record ColosseumKind : RunKind
{
    const int TEAM = 52188, DUAL = 52187, FREE_FOR_ALL = 52189, LEAVE = 23428, LEAVE_DUEL_TEXT = 23429, LEAVE_ALL_TEXT = 23430, LEAVE_TEAM_TEXT = 23431;

    /// <summary>
    /// A new type of match needs a row here, or Of returns null for it.
    /// </summary>
    static readonly Dictionary<GuildWarType_e, ColosseumKind> s_rows = new()
    {
        [GuildWarType_e.TeamDeathmatch] = Match(LEAVE_TEAM_TEXT, eUI_TYPE.ColosseumLoading, eUI_TYPE.GameBoard, eUI_TYPE.ColosseumBoardTeam) with
        {
            HasRoles = true,
            Winner = eUI_TYPE.ColosseumWinnerTeam,
            Play = By<ColosseumTeamPvpProcessor>,
            Title = TEAM,
        },
        [GuildWarType_e.Dualmatch] = Dual() with { Play = By<ColosseumDualPvpProcessor> },
        [GuildWarType_e.Bot_Dualmatch] = Dual() with { Play = By<ColosseumBotDualPvpProcessor> },
        [GuildWarType_e.ColosseumFreeForAll] = Match(LEAVE_ALL_TEXT, eUI_TYPE.ColosseumLoading, eUI_TYPE.ColosseumBoardFreeForAll) with
        {
            HasRoles = true,
            Winner = eUI_TYPE.ColosseumWinnerFreeForAll,
            Play = By<ColosseumFreeForAllPvpProcessor>,
            Title = FREE_FOR_ALL,
        },
    };

    /// <summary>The window that shows the winners before the result.</summary>
    public eUI_TYPE Winner { get; private init; }

    /// <summary>Text id of the match's name, which is shown at the end.</summary>
    public int Title { get; private init; }

    public static ColosseumKind? Of(GuildWarType_e type) => s_rows.GetValueOrDefault(type);

    /// <summary>Asks for confirmation and shows the reward for leaving early. After the end the player can leave at once.</summary>
    public override void AskToLeave()
    {
        // Without zone data the lookup uses id 0. If no row is found, the window gets an empty
        // title and reward id 0.
        guildwar_data? match = MetaTable.Instance.Get<guildwar_data>(DataManager.Instance.Access<Data.World>().ZoneMetaData?.Zone_ex_meta_id ?? 0);
        // Ended and all later steps skip the warning. Without a processor the pattern fails, so
        // the warning is shown.
        if (PvpManager.Instance?.Processor is { ProcessStep: >= Event_Zone_Step_e.Ended }) RunExit.Ask();
        else
            UIManager.Instance?.Open(eUI_TYPE.ExitColosseum, new MsgBoxUI_ExitColosseum.Param(
                LocalizeText.Translation(Leaving.Title, match?.Title ?? ""), LocalizeText.Translation(Leaving.Text), match?.Leave_reward_meta_id ?? 0));
    }

    static ColosseumKind Match(int leaving, eUI_TYPE loading, params eUI_TYPE[] boards) => new()
    {
        Loading = loading,
        Boards = boards,
        DisablesAutoPlay = true,
        Result = eUI_TYPE.ColosseumResult,
        Count = CountdownUI.eContents.Colosseum,
        Leaving = new(LEAVE, leaving),
    };

    /// <summary>
    /// Play is left to the table, because the real duel and the practice duel run different
    /// processors. HasRoles is not set here, unlike in the other two rows.
    /// </summary>
    static ColosseumKind Dual() => Match(LEAVE_DUEL_TEXT, eUI_TYPE.ColosseumLoadingDual, eUI_TYPE.ColosseumBoardDual) with
    {
        Winner = eUI_TYPE.ColosseumWinnerDual,
        Title = DUAL,
    };
}
