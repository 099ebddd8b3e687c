using Ardo.Data;
using Ardo.Net;
using Ardo.Wire;
using ardo_msg_matching;
using ardo_msg_party;

namespace Ardo.Content;

/// <summary>Handles the server's messages about the search for other players.</summary>
sealed class MatchingReceiver : FeatureReceiver
{
    void sa_matching_register(sa_matching_register answer) => MatchingManager.Begin();

    void sa_matching_register_refused(ArdoPacket packet) => RunEntry.Refuse();

    void sn_matching_state(sn_matching_state notice) => MatchingManager.SetMathingState(notice.Teamstate, notice.Members ?? []);

    void sn_matching_gamestart(sn_matching_gamestart notice) => MatchingManager.SetMatchingGameStart(notice.Zone_meta_id, notice.Zonechannel_id);

    void sa_matching_cancel(sa_matching_cancel answer) => MatchingManager.End(answer.Message_meta_id);

    /// <summary>The server isn't searching for this player, so the client's search ends, too.</summary>
    void MATCHING_CANCEL(ArdoPacket packet) => MatchingManager.CancelMatching();

    /// <summary>The player has no entries left for today, so the search ends.</summary>
    void DUNGEON_USE_COUNT_OVER(ArdoPacket packet) => MatchingManager.CancelMatching();

    void sq_party_ask_dungeon(sq_party_ask_dungeon question)
    {
        if (Model<Party>().GetPartyMember(question.Pc_db_id) is { } asker) MatchingManager.ReceiveDungeonInvitation(asker);
    }

    void sn_party_ask_dungeon(sn_party_ask_dungeon notice) => MatchingManager.ShowDungeonMemberName(notice.Pc_db_ids ?? []);
}
