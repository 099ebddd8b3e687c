using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Social;
using Ardo.Ui;
using ardo_define;
using ardo_msg_matching;
using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>The search for others to enter a dungeon, a match or a game with, as the server leads it.</summary>
public sealed partial class MatchingManager : SingletonMB<MatchingManager>, IWindowGuard, IReconnected
{
    const int STARTED = 23391, ENDED = 21127, TOO_LONG = 21132;

    int m_nPrevZoneMetaId;

    /// <summary>The search runs.</summary>
    public bool IsMatching { get; set; }

    /// <summary>The player's party is being asked along.</summary>
    public bool IsWating { get; set; }

    /// <summary>Nobody else has been found yet.</summary>
    public bool IsSingle { get; private set; }

    /// <summary>The search has gone on for too long.</summary>
    public bool IsTimeOver { get; private set; }

    /// <summary>The search ends for good; else the player only goes in alone.</summary>
    public bool IsIntense { get; private set; }

    /// <summary>It is another place than the last one.</summary>
    public bool IsFirstOpen { get; private set; } = true;

    /// <summary>Somebody called for people, and the player came.</summary>
    public bool IsRecruited { get; set; }

    public MatchingTeamState_e MatchingState { get; private set; }

    static Party Party => DataManager.Instance.Access<Party>();

    static Matching Model => DataManager.Instance.Access<Matching>();

    static zone_data? Zone => MetaTable.Instance.Get<zone_data>(Party.ZoneMetaId);

    public void SetIntense(bool b) => IsIntense = b;

    public void SetTimeOver(bool b) => IsTimeOver = b;

    public void SetWaiting(bool b) => IsWating = b;

    /// <summary>A search must not be lost by opening what leads away.</summary>
    bool IWindowGuard.CanOpenUI(eUI_TYPE type) => MenuGate.CanOpenUI(type);

    /// <summary>A search ends with the line. Who was asked along is asked again.</summary>
    void IReconnected.OnReconnectComplete() => CancelMatching();

    internal void Begin()
    {
        Auto.AutoPlayManager.Instance.StopAuto(false);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(STARTED));
        (IsMatching, IsTimeOver, IsIntense) = (true, false, false);
    }

    public void SetMathingState(MatchingTeamState_e eState, List<TeamMember> listTeamMember)
    {
        (IsSingle, MatchingState) = (listTeamMember.Count < 2, eState);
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
                IsMatching = true;
                Model.SetMatchingMembers(listTeamMember);
                UIManager.Instance?.Close(eUI_TYPE.DungeonMatching);
                UIManager.Instance?.Open(eUI_TYPE.DungeonReady);
                break;
            case MatchingTeamState_e.MatchWait:
                (IsFirstOpen, m_nPrevZoneMetaId) = (m_nPrevZoneMetaId != Party.ZoneMetaId, Party.ZoneMetaId);
                (IsMatching, IsWating) = (true, false);
                // The unfolded menu from which the player came would lie below the box.
                if (IsFirstOpen) MessageSender.Instance.MenuToggle();
                Model.SetMatchingMembers(listTeamMember);
                UIManager.Instance?.Close(eUI_TYPE.DungeonReady);
                UIManager.Instance?.Open<DungeonMatchingUI, UIEmptyParam>(eUI_TYPE.DungeonMatching, default);
                break;
        }
    }

    /// <summary>Enters what the server has opened for the team.</summary>
    public void SetMatchingGameStart(int zoneMetaId, long zoneChannelId)
    {
        (IsMatching, IsRecruited) = (false, false);
        if (MetaTable.Instance.Get<zone_data>(zoneMetaId) is not { } zone)
        {
            InGameNoticeUI.ShowFeedbackMessage($"Error!! zoneMeta >> {zoneMetaId}");
            return;
        }
        if (!DungeonManager.SetMetaData(zone)) return;
        if (zone.Type == AreaType_e.Colosseum && DataManager.Instance.Access<SystemOption>().ColosseumVibration) NativeManager.PlayVibration();
        NetworkManager.Instance?.cq_zone_enter(0, zoneMetaId, zoneChannelId);
    }

    /// <summary>Ready, or not any more.</summary>
    public static void MatchingVote(bool bVote)
    {
        if (!bVote) DungeonManager.Instance.bNestAutoPlay = false;
        NetworkManager.Instance?.cq_matching_membervote(bVote ? MatchingTeamMemberVote_e.Yes : MatchingTeamMemberVote_e.No);
    }

    /// <summary>Nests cost a key: everybody is asked once more.</summary>
    public static bool ShowDungeonReadyPopup() =>
        Zone is { Type: AreaType_e.Dungeon } zone && MetaTable.Instance.Get<dungeon_data>(zone.Zone_ex_meta_id) is { Type: DungeonType_e.Nest or DungeonType_e.Hell, Step_meta_ids.Count: > 1 } row
        && MetaTable.Instance.Get<dungeon_step_data>(row.Step_meta_ids[1])?.Max_player_count > 1;

    /// <summary>The server has ended the search, or the player has.</summary>
    internal void End(int nMessageMetaId)
    {
        if (nMessageMetaId != 0)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nMessageMetaId));
            IsIntense = true;
        }
        if (Zone is { } zone && !IsSingle && !IsTimeOver) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ENDED, zone.ZoneName));
        if (IsTimeOver) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TOO_LONG));
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.Withdraw(RequestBoxUI.eRequestType.PartyDungeon);
        bool alone = IsSingle && !IsWating && !IsIntense && !IsTimeOver && DataManager.Instance.Access<Dungeon>().DungeonStepMetaForSinglePlay is not null;
        if (!alone)
        {
            DungeonManager.Instance.Reset();
            CloseWindows();
        }
        Model.ClearMatchingMembers();
        SetMatchingCancelComplete();
        Party.ZoneMetaId = 0;
        if (alone && DataManager.Instance.Access<Dungeon>().DungeonStepMetaForSinglePlay is { } step) NetworkManager.Instance?.cq_dungeon_select(step.Meta_id, step.Zone_meta_id);
    }

    public void SetMatchingCancelComplete()
    {
        MessageSender.Instance.MenuInfoActiveButton(DisplayUIType_e.Dungeon, true);
        (m_nPrevZoneMetaId, IsMatching, IsRecruited, IsWating) = (0, false, false, false);
    }

    /// <summary>The server knows of no search any more.</summary>
    public void CancelMatching()
    {
        if (DataManager.Instance.Access<Data.World>().IsFieldOrTown) DungeonManager.Instance.Reset();
        Model.ClearMatchingMembers();
        Party.ZoneMetaId = 0;
        SetMatchingCancelComplete();
        CloseWindows();
    }

    static void CloseWindows()
    {
        UIManager.Instance?.Close(eUI_TYPE.DungeonReady);
        UIManager.Instance?.Close(eUI_TYPE.DungeonMatching);
    }
}
