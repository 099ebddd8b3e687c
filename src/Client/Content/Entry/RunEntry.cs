using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_msg;
using ardo_msg_dungeon;
using dungeon_step_meta;
using zone_meta;
using static Ardo.Data.RunRequest;

namespace Ardo.Content;

/// <summary>
/// The one way into a dungeon, a match, a war or a game. Windows say where the player wants to go and close; what the realm answers is heard here,
/// whichever window is open by then.
/// </summary>
public static class RunEntry
{
    const int SEARCH_RUNS = 21131, PARTY_IS_ASKED = 21160, IS_ASKED = 21163;

    static Party Party => DataManager.Instance.Access<Party>();

    static RequestBoxUI? Question => UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox);

    /// <summary>Somebody of his party asks the player along, and waits for his answer.</summary>
    static bool IsAsked => Party.Search is { Step: eStep.Told } && Question?.PendingRequest == RequestBoxUI.eRequestType.PartyDungeon;

    /// <summary>Asks the realm for a place; whoever can't go there reads why.</summary>
    /// <param name="stepMetaId">The step of a dungeon; 0 for what has none.</param>
    /// <param name="zoneMetaId">Where it lies.</param>
    /// <param name="single">The step into which he may go alone while nobody else is found.</param>
    /// <param name="useTicket">A ticket doubles what is found.</param>
    public static void RequestEntry(int stepMetaId, int zoneMetaId, dungeon_step_data? single = null, bool useTicket = false)
    {
        if (NetworkManager.Instance is not { } network || !CanRequest(zoneMetaId)) return;
        if (Agrees(new(zoneMetaId) { StepForSinglePlay = single, UseTicket = useTicket })) return;
        network.WaitFor(Id_e.sa_dungeon_select);
        network.cq_dungeon_select(stepMetaId, zoneMetaId);
    }

    /// <summary>Joins those who have called for people.</summary>
    public static void Join(int zoneMetaId)
    {
        if (NetworkManager.Instance is not { } network || !CanRequest(zoneMetaId)) return;
        if (Agrees(new(zoneMetaId) { IsRecruited = true })) return;
        network.cq_matching_register(zoneMetaId, 0, 1);
    }

    /// <summary>Notes what the player wants. Where his party has just asked him along to the same place, that is a yes.</summary>
    static bool Agrees(RunRequest wish)
    {
        bool agrees = IsAsked;
        Party.Search = wish;
        if (!agrees) return false;
        wish.Step = eStep.Told;
        MessageSender.Instance.DungeonEnterOrMatching(StartDungeonType_e.MatchingStart, wish.ZoneMetaId, 0, (short)Party.PartyMemberCount);
        Question?.Accept();
        return true;
    }

    /// <summary>
    /// The realm agrees: to what the player has chosen, or to what his party has, which he hears before he is asked along. If both were chosen at once,
    /// his party was first.
    /// </summary>
    public static void OnAccepted(sa_dungeon_select answer)
    {
        if (answer.Type == StartDungeonType_e.MatchingStart && Party.ZoneMetaId != answer.Zone_meta_id && Party.Search is null or { Step: eStep.Chosen })
            Party.Search = new(answer.Zone_meta_id) { Step = eStep.Told };
        if (Party.Search is not { Step: eStep.Chosen } search || search.ZoneMetaId != answer.Zone_meta_id) return;
        MessageSender.Instance.DungeonEnterOrMatching(answer.Type, answer.Zone_meta_id, answer.Zonechannel_id, answer.Party_match_member_count);
        if (answer.Type != StartDungeonType_e.MatchingStart) Enter(answer.Zone_meta_id, answer.Zonechannel_id);
        else if (answer.Party_match_member_count > 1)
        {
            search.Step = eStep.PartyIsAsked;
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(PARTY_IS_ASKED));
        }
        else NetworkManager.Instance?.cq_matching_register(answer.Zone_meta_id, 0, 1);
    }

    /// <summary>The realm has refused: nothing of the choice stays behind.</summary>
    public static void Refuse()
    {
        if (Party.Search is { Step: eStep.Chosen or eStep.Told }) Party.Search = null;
    }

    /// <summary>Goes into what the realm has opened.</summary>
    public static void Enter(int zoneMetaId, long zoneChannelId)
    {
        RunRequest? search = Party.Search;
        Party.Search = null;
        if (MetaTable.Instance.Get<zone_data>(zoneMetaId) is not { } zone)
        {
            InGameNoticeUI.ShowFeedbackMessage($"Error!! zoneMeta >> {zoneMetaId}");
            return;
        }
        if (!DungeonManager.SetMetaData(zone)) return;
        DataManager.Instance.Access<Dungeon>().UseTicket = search is { UseTicket: true };
        NetworkManager.Instance?.cq_zone_enter(0, zoneMetaId, zoneChannelId);
    }

    /// <summary>Goes where the realm has admitted the player; it knows the place.</summary>
    public static void Follow() => NetworkManager.Instance?.cq_zone_enter(0, 0, 0);

    /// <summary>Whether he could go there now; whoever can't reads why.</summary>
    public static bool CanRequest(int zoneMetaId)
    {
        string why = Party.Search is { Step: not eStep.Chosen } other && !(IsAsked && other.ZoneMetaId == zoneMetaId)
            ? LocalizeText.Translation(IsAsked ? IS_ASKED : SEARCH_RUNS, MetaTable.Instance.Get<zone_data>(other.ZoneMetaId)?.ZoneName ?? "")
            : MetaTable.Instance.Get<zone_data>(zoneMetaId) is { } zone ? EntryProblems.WhyNot(zone) : "";
        if (why != "") InGameNoticeUI.ShowFeedbackMessage(why);
        return why == "";
    }
}
