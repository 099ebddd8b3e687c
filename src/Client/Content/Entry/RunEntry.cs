using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Runs;
using Ardo.Ui;
using ardo_msg;
using ardo_msg_dungeon;
using zone_meta;
using static Ardo.Data.RunRequest;

namespace Ardo.Content;

/// <summary>
/// Handles the entry into dungeons, matches, guild wars and mini games. Windows only send the request and may close; the server's answer is handled here.
/// </summary>
public static class RunEntry
{
    const int SEARCH_RUNS = 21131, PARTY_IS_ASKED = 21160, IS_ASKED = 21163;

    static Party Party => DataManager.Instance.Access<Party>();

    static RequestBoxUI? Question => UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox);

    /// <summary>Whether a party member has invited the player to a dungeon and waits for his answer.</summary>
    static bool IsAsked => Party.Search is { Step: eStep.InvitedByOther } && Question?.PendingRequest == RequestBoxUI.eRequestType.PartyDungeon;

    /// <summary>Asks the server for entry. If the player can't enter, a message tells him why.</summary>
    /// <param name="stepMetaId">The dungeon's step; 0 for zones without steps.</param>
    /// <param name="zoneMetaId">The zone to enter.</param>
    /// <param name="useTicket">Whether to use a ticket that doubles the rewards.</param>
    public static void RequestEntry(int stepMetaId, int zoneMetaId, bool useTicket = false)
    {
        if (NetworkManager.Instance is not { } network || !CanRequest(zoneMetaId)) return;
        if (Agrees(new(zoneMetaId), useTicket)) return;
        network.WaitFor(Id_e.sa_dungeon_select);
        network.cq_dungeon_select(stepMetaId, zoneMetaId);
    }

    /// <summary>Joins players who have posted a recruitment message.</summary>
    public static void Join(int zoneMetaId)
    {
        if (NetworkManager.Instance is not { } network || !CanRequest(zoneMetaId)) return;
        if (Agrees(new(zoneMetaId) { IsRecruited = true }, useTicket: false)) return;
        network.cq_matching_register(zoneMetaId, 0, 1);
    }

    /// <summary>
    /// Stores the request. If the player's party has just invited him to the same zone, the request also accepts that invitation, and the method returns true.
    /// </summary>
    static bool Agrees(RunRequest wish, bool useTicket)
    {
        DataManager.Instance.Access<Dungeon>().TicketZone = useTicket ? wish.ZoneMetaId : 0;
        bool agrees = IsAsked;
        Party.Search = wish;
        if (!agrees) return false;
        wish.Step = eStep.InvitedByOther;
        MessageSender.Instance.DungeonEnterOrMatching(StartDungeonType_e.MatchingStart, wish.ZoneMetaId, 0, (short)Party.PartyMemberCount);
        Question?.Accept();
        return true;
    }

    /// <summary>
    /// Handles the server's answer to a request of the player or of his party. If both have made a request at the same time, the party's request counts. The
    /// answer to the party's request arrives before the party's invitation, so the zone is stored until the invitation arrives.
    /// </summary>
    public static void OnAccepted(sa_dungeon_select answer)
    {
        // The party has started another run while the player still sees the result of the last one, which has to close first.
        if (Party.Search is null && RunProcessor.Current is { } run)
        {
            run.StartRoutine(coFollow(answer));
            return;
        }
        if (answer.Type == StartDungeonType_e.MatchingStart && Party.ZoneMetaId != answer.Zone_meta_id && Party.Search is null or { Step: eStep.Chosen })
            Party.Search = new(answer.Zone_meta_id) { Step = eStep.InvitedByOther };
        if (Party.Search is not { Step: eStep.Chosen } search || search.ZoneMetaId != answer.Zone_meta_id) return;
        MessageSender.Instance.DungeonEnterOrMatching(answer.Type, answer.Zone_meta_id, answer.Zonechannel_id, answer.Party_match_member_count);
        if (answer.Type != StartDungeonType_e.MatchingStart) Enter(answer.Zone_meta_id, answer.Zonechannel_id);
        else if (answer.Party_match_member_count > 1 && Party.PartyMemberCount > 1)
        {
            search.Step = eStep.PartyIsAsked;
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(PARTY_IS_ASKED));
        }
        else NetworkManager.Instance?.cq_matching_register(answer.Zone_meta_id, 0, 1);
    }

    /// <summary>Tells the result window that the party has started another run. The window may open only some seconds after the end of the fight.</summary>
    static IEnumerator coFollow(sa_dungeon_select answer)
    {
        while (UIManager.Instance?.IsOpenUI(eUI_TYPE.DungeonResult) != true) yield return null;
        MessageSender.Instance.DungeonEnterOrMatching(answer.Type, answer.Zone_meta_id, answer.Zonechannel_id, answer.Party_match_member_count);
        if (answer.Type != StartDungeonType_e.MatchingStart) Enter(answer.Zone_meta_id, answer.Zonechannel_id);
    }

    /// <summary>Drops the request after a refusal by the server.</summary>
    public static void Refuse()
    {
        if (Party.Search is { Step: eStep.Chosen or eStep.InvitedByOther }) Party.Search = null;
    }

    /// <summary>Enters the zone that the server has created.</summary>
    public static void Enter(int zoneMetaId, long zoneChannelId)
    {
        Party.Search = null;
        if (MetaTable.Instance.Get<zone_data>(zoneMetaId) is not { } zone)
        {
            InGameNoticeUI.ShowFeedbackMessage($"Error!! zoneMeta >> {zoneMetaId}");
            return;
        }
        if (!DungeonManager.SetMetaData(zone)) return;
        NetworkManager.Instance?.cq_zone_enter(0, zoneMetaId, zoneChannelId);
    }

    /// <summary>Enters the zone to which the server has already assigned the player.</summary>
    public static void Follow() => NetworkManager.Instance?.cq_zone_enter(0, 0, 0);

    /// <summary>Returns whether the player can make a request for this zone. If not, a message tells him why.</summary>
    public static bool CanRequest(int zoneMetaId)
    {
        string why = Party.Search is { Step: not eStep.Chosen } other && !(IsAsked && other.ZoneMetaId == zoneMetaId)
            ? LocalizeText.Translation(IsAsked ? IS_ASKED : SEARCH_RUNS, MetaTable.Instance.Get<zone_data>(other.ZoneMetaId)?.ZoneName ?? "")
            : MetaTable.Instance.Get<zone_data>(zoneMetaId) is { } zone ? EntryProblems.TextOf(zone) : "";
        if (why != "") InGameNoticeUI.ShowFeedbackMessage(why);
        return why == "";
    }
}
