/*
 * Gives the random player somebody to deal with. A deed in Meetings is done either by the
 * neighbour, whose bare TestClient sends requests to the realm, or by the player's own client.
 * Hear calls Visit first when there is no live connection, and HearAnswer replies to what has
 * arrived on it. They share m_neighbour, which Visit sets and SendHome clears. A deed that returns
 * null adds no detail to the log. People and FriendLists give Compare the party, duel and friends
 * as client and realm know them.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using Ardo.Schema;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_field_pvp;
using ardo_msg_party;
using ardo_msg_social;
using FriendBook = Ardo.Realm.Social.FriendList;
using Record = Ardo.Schema.Record;

namespace Ardo;

// Another player, who comes and asks for something at any time. He has a client without a game.
public sealed partial class RandomWorld
{
    /// <summary>
    /// Serves as login and as character name alike, so Login, FindCharacter and Guest must all go
    /// on using the same text.
    /// </summary>
    const string NEIGHBOUR = "Cleo";

    /// <summary>
    /// Null before the first visit and after SendHome. It can also hold a connection that is
    /// already over, so whoever uses it checks IsOver, too.
    /// </summary>
    TestClient? m_neighbour;

    /// <summary>What the player and his neighbour do with each other.</summary>
    IEnumerable<PlayerDeed> Meetings =>
    [
        new(2, "is visited", Visit),
        new(2, "is invited", () => Hear(new cq_party_create(), new cq_party_invite { Target_pc_db_id = Own.Id })),
        new(1, "gets an application", () => Hear(new cq_party_apply { Party_instant_id = DataManager.Instance.Access<Data.Party>().PartyId })),
        new(3, "gets an answer", HearAnswer),
        new(1, "is left", () => Hear(new cq_party_leave())),
        new(1, "is removed", () => Hear(new cq_party_remove_member { Remove_pc_db_id = Own.Id })),
        new(1, "leads now", () => Hear(new cq_party_change_member_grade { Pc_db_id = Own.Id })),
        new(2, "is challenged", () => Read(() => (Avatar?.Id, Guest?.Id)) is ({ } own, { } other)
            ? Hear(new cq_field_pvp_ask { Challenger_instant_id = other, Defender_instant_id = own }) : null),
        new(1, "is asked to be a friend", () => Hear(new cq_add_social { Target_pc_db_id = Own.Id })),
        new(1, "loses a friend", () => Hear(new cq_remove_social { Target_pc_db_id = Own.Id })),
        new(2, "invites", () => Do(() => Net.cq_party_invite(Neighbour.Id, 0))),
        new(1, "leaves his party", () => Do(Net.cq_party_leave)),
        new(1, "asks for friendship", () => Do(() => CommunityManager.Instance.SendRequestFriend(Neighbour.Id, 0, NEIGHBOUR))),
        new(1, "accepts a friend", () => Do(() => Net.cq_accept_social(Neighbour.Id))),
        new(1, "challenges", () => Read(() => Guest?.Id) is { } guest ? Do(() => PvpManager.SetRequest(guest)) : null),
    ];

    /// <summary>
    /// Found through the accounts, so it is there even while he isn't in the world. The constructor
    /// has made this character, so the result isn't null.
    /// </summary>
    Character Neighbour => Read(() => Realm.Game!.Accounts.FindCharacter(NEIGHBOUR)!);

    /// <summary>The neighbour's character, if it is in the world.</summary>
    Avatar? Guest => Realm.Game!.Players.Select(player => player.Avatar).FirstOrDefault(avatar => avatar?.Character.Name == NEIGHBOUR);

    /// <summary>The neighbour comes to where the player is.</summary>
    object? Visit()
    {
        // The old connection ends first, so that he never has two. This happens even if the visit
        // is then refused.
        SendHome();
        Character guest = Neighbour, host = Own;
        // Without an avatar the pattern doesn't match either, so he comes only while the player
        // stands in a field or town.
        if (!Read(() => Avatar?.Zone.Row.Type is AreaType_e.Field or AreaType_e.Town)) return null;
        TestClient client = new(Realm);
        client.Login(NEIGHBOUR);
        // He has to be moved before he asks to enter, because the request names only the character
        // and no place. The player's avatar may have gone since the check, hence the default
        // position.
        Realm.Game!.Do(() => guest.MoveTo(host.ZoneId, Avatar?.Position ?? default));
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = guest.Id });
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        // Kept only after both answers have come, so a visit that fails on the way leaves the
        // field null.
        m_neighbour = client;
        return host.ZoneId;
    }

    /// <summary>Ends the neighbour's connection.</summary>
    void SendHome()
    {
        m_neighbour?.Dispose();
        m_neighbour = null;
    }

    /// <summary>The neighbour sends these requests. If he isn't there, he comes first.</summary>
    object? Hear(params Record[] requests)
    {
        // Covers both no connection and one that is over. Visit sets m_neighbour whenever it
        // returns something, which the next line relies on.
        if (m_neighbour is not { IsOver: false } && Visit() is null) return null;
        TestClient neighbour = m_neighbour!;
        foreach (Record request in requests) neighbour.Send(request);
        // Only the last request is logged, so at least one is needed: creating a party and
        // inviting into it is noted as the invitation.
        return StepLog.TextOf(requests[^1]);
    }

    /// <summary>The neighbour accepts what the player has asked him.</summary>
    object? HearAnswer()
    {
        // Unlike Hear, this doesn't fetch him: a new connection would hold no question to answer.
        if (m_neighbour is not { IsOver: false } neighbour) return null;
        foreach (ArdoPacket packet in neighbour.TakeAll())
        {
            // The first invitation or challenge found decides, and what comes after it in the same
            // batch gets no answer. The reply repeats the party, zone and room from the
            // invitation.
            if ((Id_e)packet.p_PacketID == Id_e.sn_party_invited && Records.Read<sn_party_invited>(packet.m_byPacketBody) is { } invited)
                return Hear(new cq_party_invite_response
                {
                    Accept = true, Master_pc_db_id = invited.Master_pc_db_id, Party_id = invited.Party_instant_id, Zone_meta_id = invited.Zone_meta_id,
                    Difficulty = invited.Difficulty, Room_id = invited.Room_id,
                });
            if ((Id_e)packet.p_PacketID == Id_e.sa_field_pvp_ask && Read(() => Guest?.Id) is { } guest)
                return Hear(new cq_field_pvp_accept { Defender_instant_id = guest });
        }
        // With neither an invitation nor a challenge among the packets, he accepts a friendship,
        // whether or not the player has asked for one.
        return Hear(new cq_accept_social { Target_pc_db_id = Own.Id });
    }

    /// <summary>What the client shows of the player's party and duel.</summary>
    IEnumerable<Fact> People =>
    [
        Same("party", DataManager.Instance.Access<Data.Party>().Members.Select(member => (member.CharacterDbId, member.Grade)),
            Realm.Game!.Get<Parties>().ShownTo(Own)?.Places.Select(place => (place.Who.Id, place.Grade)) ?? []),
        new("duel", PvpManager.IsPvpPC(), Realm.Game.Get<Ardo.Realm.Pvp.FieldPvp>().Fights(Avatar!)),
    ];

    /// <summary>
    /// Kept apart from People because Facts leaves these lists out while the client still awaits
    /// them.
    /// </summary>
    IEnumerable<Fact> FriendLists =>
    [
        Same("friends", FriendsIn(social_relationship._friend), Own.Get<FriendBook>().Friends),
        Same("friend requests", FriendsIn(social_relationship.recv_invitation), Own.Get<FriendBook>().Asked),
    ];

    static IEnumerable<long> FriendsIn(social_relationship list) => DataManager.Instance.Access<Friend>()[list].Select(friend => friend.nCharDbId);
}
