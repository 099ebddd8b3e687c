using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define;
using ardo_msg_matching;
using dungeon_meta;
using dungeon_step_meta;
using zone_meta;
using static Ardo.Data.RunRequest;

namespace Ardo.Content;

/// <summary>
/// Handles the search for other players (matching) for dungeons, matches and mini games. The state of the search is in <see cref="RunRequest"/>.
/// </summary>
public sealed partial class MatchingManager : SingletonMB<MatchingManager>, IWindowGuard, IReconnected
{
    const int STARTED = 23391, ENDED = 21127, TOO_LONG = 21132;

    /// <summary>Whether the search is running.</summary>
    public bool IsMatching => Search is { Step: eStep.Runs };

    /// <summary>Whether the player waits for the answers of his party members.</summary>
    public bool IsWating => Search is { Step: eStep.PartyIsAsked };

    static Party Party => DataManager.Instance.Access<Party>();

    static RunRequest? Search => Party.Search;

    static Matching Model => DataManager.Instance.Access<Matching>();

    static zone_data? Zone => MetaTable.Instance.Get<zone_data>(Party.ZoneMetaId);

    /// <summary>The nest for which the player searches; null for other content.</summary>
    static dungeon_data? Nest => Zone is { Type: AreaType_e.Dungeon } zone && MetaTable.Instance.Get<dungeon_data>(zone.Zone_ex_meta_id) is { } row
        && Wire.EntryRequirements.NeedsReadyCheck(row) ? row : null;

    /// <summary>The dungeon step that the player may enter alone, since nobody else has been found yet; null if there is none.</summary>
    internal static dungeon_step_data? StepForSinglePlay => Search is { IsSingle: true, IsRecruited: false } && Nest?.Step_meta_ids is [var first, ..]
        ? MetaTable.Instance.Get<dungeon_step_data>(first) : null;

    /// <summary>Prevents the player from opening windows that would end the search.</summary>
    bool IWindowGuard.CanOpenUI(eUI_TYPE type) => MatchingMenuGuard.CanOpenUI(type);

    /// <summary>
    /// Forgets the search, because the server sends it again if it goes on, and open invitations as well. What the player has chosen for the search stays.
    /// </summary>
    void IReconnected.OnReconnectComplete() => Forget();

    internal static void Begin()
    {
        Auto.AutoPlayManager.Instance.WaitForPlayer(static () => Search is null);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(STARTED));
        Search?.Step = eStep.Runs;
    }

    public static void SetMathingState(MatchingTeamState_e eState, List<TeamMember> listTeamMember)
    {
        if (Search is not { } search) return;
        search.IsSingle = listTeamMember.Count < 2;
        switch (eState)
        {
            case MatchingTeamState_e.MatchGameStart:
                MessageSender.Instance.SleepModeShowItemPopup(false);
                CloseWindows();
                break;
            case MatchingTeamState_e.Match when !ShowDungeonReadyPopup():
                MatchingVote(true);
                break;
            case MatchingTeamState_e.Match:
                Auto.SleepModeUI.Wake();
                search.Step = eStep.Runs;
                Model.SetMatchingMembers(listTeamMember);
                UIManager.Instance?.Close(eUI_TYPE.DungeonMatching);
                UIManager.Instance?.Open(eUI_TYPE.DungeonReady);
                break;
            case MatchingTeamState_e.MatchWait:
                search.Step = eStep.Runs;
                // Closes the menu, because it would be below the matching window.
                if (search.AloneFrom is null) MessageSender.Instance.MenuToggle();
                search.AloneFrom ??= Clock.WallTime + (ConfigManager.Instance.config.dungeon_wait_time * 0.001);
                Model.SetMatchingMembers(listTeamMember);
                UIManager.Instance?.Close(eUI_TYPE.DungeonReady);
                UIManager.Instance?.Open<DungeonMatchingUI, UIEmptyParam>(eUI_TYPE.DungeonMatching, default);
                break;
        }
    }

    /// <summary>Enters the zone that the server has created for the team.</summary>
    public static void SetMatchingGameStart(int zoneMetaId, long zoneChannelId)
    {
        Auto.SleepModeUI.Wake();
        if (MetaTable.Instance.Get<zone_data>(zoneMetaId) is { Type: AreaType_e.Colosseum } && DataManager.Instance.Access<SystemOption>().ColosseumVibration)
            NativeManager.PlayVibration();
        RunEntry.Enter(zoneMetaId, zoneChannelId);
    }

    /// <summary>Sends whether the player is ready.</summary>
    public static void MatchingVote(bool bVote)
    {
        if (!bVote) DungeonManager.Instance.bNestAutoPlay = false;
        NetworkManager.Instance?.cq_matching_membervote(bVote ? MatchingTeamMemberVote_e.Yes : MatchingTeamMemberVote_e.No);
    }

    /// <summary>Returns whether the members must confirm again before the start. Only nests require this, because a nest costs a key.</summary>
    public static bool ShowDungeonReadyPopup() =>
        Nest?.Step_meta_ids is [_, var second, ..] && MetaTable.Instance.Get<dungeon_step_data>(second)?.Max_player_count > 1;

    /// <summary>Asks the server to end the search.</summary>
    public static void Cancel(eEnd end)
    {
        Search?.End = end;
        NetworkManager.Instance?.cq_matching_cancel(0);
    }

    /// <summary>Called when the search has ended. If the player has chosen to enter alone, the request to enter alone is sent here.</summary>
    internal static void End(int nMessageMetaId)
    {
        if (nMessageMetaId != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nMessageMetaId));
        // The server hasn't answered the player's request yet, so this is about an older search.
        if (Search is { Step: eStep.Chosen }) return;
        RunRequest search = Search ?? new(0);
        if (search.End == eEnd.TooLong) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TOO_LONG));
        else if (Zone is { } zone && !search.IsSingle) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ENDED, zone.ZoneName ?? ""));
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.Withdraw(RequestBoxUI.eRequestType.PartyDungeon);
        dungeon_step_data? alone = nMessageMetaId == 0 && search.End == eEnd.GoesAlone ? StepForSinglePlay : null;
        Forget();
        if (alone is null) DungeonManager.Instance.Reset();
        else RunEntry.RequestEntry(alone.Meta_id, alone.Zone_meta_id, DataManager.Instance.Access<Dungeon>().TicketZone == search.ZoneMetaId);
    }

    /// <summary>Resets the client's search. Called when the server isn't searching for this player any more.</summary>
    public static void CancelMatching()
    {
        if (DataManager.Instance.Access<Data.World>().IsFieldOrTown) DungeonManager.Instance.Reset();
        Forget();
    }

    static void Forget()
    {
        Party.Search = null;
        Model.ClearMatchingMembers();
        MessageSender.Instance.MenuInfoActiveButton(DisplayUIType_e.Dungeon, true);
        CloseWindows();
    }

    static void CloseWindows()
    {
        UIManager.Instance?.Close(eUI_TYPE.DungeonReady);
        UIManager.Instance?.Close(eUI_TYPE.DungeonMatching);
    }
}
