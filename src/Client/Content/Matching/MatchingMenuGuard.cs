using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using zone_meta;

namespace Ardo.Content;

/// <summary>Decides whether a window may open during a search for other players.</summary>
public static class MatchingMenuGuard
{
    const int MATCH_BEGINS = 900975755, NOT_BELOW = 60004, TURNED_DOWN = 900981852, ATTENTION = 50057, GIVE_UP_PLACE = 21128;

    /// <summary>Windows from which the player can leave for another zone.</summary>
    static readonly eUI_TYPE[] s_LeadingAway =
        [eUI_TYPE.DungeonUI, eUI_TYPE.TimeSpaceGarden, eUI_TYPE.GuildInfo, eUI_TYPE.Colosseum, eUI_TYPE.Cresthollow];

    /// <summary>
    /// Returns whether the window may open now. If not, a message tells the player why, or he is asked whether to cancel the search or leave his room.
    /// </summary>
    public static bool CanOpenUI(eUI_TYPE uiType)
    {
        if (MatchingManager.Instance is not { } matching || UIManager.Instance is not { } ui) return true;
        if (uiType == eUI_TYPE.QuestEvent)
            return !PlayerAttention.IsWindowOpen || ui.IsOpenUI(eUI_TYPE.QuestEvent) || ui.IsOpenUI(eUI_TYPE.QuestEventPopup);
        if (!s_LeadingAway.Contains(uiType)) return true;

        if (matching.IsMatching) WarningMatchingCancel();
        else if (matching.IsWating) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(MATCH_BEGINS));
        else if (DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.TownUnder)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_BELOW));
        else if (ui.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox) is { IsTimeSpaceRequest: true } request)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TURNED_DOWN));
            request.RejectFromOut();
        }
        else if (RoomManager.Instance.bexistRoom && uiType != eUI_TYPE.TimeSpaceGarden) WarningMatchingCancel();
        else return true;
        return false;
    }

    /// <summary>Asks whether to cancel the search, or to leave the room.</summary>
    public static void WarningMatchingCancel()
    {
        if (MatchingManager.Instance is { } matching && (matching.IsMatching || matching.IsWating))
            AskToLeave(DataManager.Instance.Access<Party>().ZoneMetaId, () =>
            {
                MatchingManager.Cancel(RunRequest.eEnd.GivenUp);
                DungeonManager.Instance.bNestAutoPlay = false;
            });
        if (RoomManager.Instance.roomInfo is { } room) AskToLeave(room.Zone_meta_id, () => NetworkManager.Instance?.cq_leave_room());
    }

    static void AskToLeave(int zoneMetaId, Action onConfirm)
    {
        if (MetaTable.Instance.Get<zone_data>(zoneMetaId) is not { } zone) return;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(ATTENTION), LocalizeText.Translation(GIVE_UP_PLACE, zone.ZoneName), onConfirm);
    }
}
