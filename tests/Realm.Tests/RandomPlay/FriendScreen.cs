/*
 * Keeps a simulated client's copy of the friend list and of received and sent requests, and offers
 * random deeds on them. Answers to list requests replace the copy, while an add, accept, remove or
 * notice leads to new requests rather than an edit in place. Compare then sets the copy against
 * the server's FriendList as pairs of ID and name.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_msg_define;
using ardo_msg_social;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Friends, and sent and received friend requests.</summary>
sealed class FriendScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// The key is the Relationship of the answer that brought the list, so recommendations can
    /// stand here beside friends and requests, and the remove deed picks from all of them. A list
    /// that hasn't arrived has no key and reads as empty.
    /// </summary>
    readonly Dictionary<social_relationship, List<social_info>> m_lists = [];
    bool m_isReconnected;

    /// <summary>The ID of any friend; 0 if there is none.</summary>
    public long Any => Log.Pick(In(social_relationship._friend))?.Pc_db_id ?? 0;

    /// <summary>
    /// If there is nobody to pick, the accept and remove deeds still send their request, with ID 0.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(3, () => new cq_add_social { Target_pc_db_id = Play.AnyPlayer().Id }),
        new(1, () => new cq_add_social { Target_pc_instant_id = Play.AnyPlayer().Unit }),
        new(3, () => new cq_accept_social { Target_pc_db_id = Log.Pick(In(social_relationship.recv_invitation))?.Pc_db_id ?? 0 }),
        new(1, () => new cq_remove_social { Target_pc_db_id = Log.Pick(m_lists.Values.SelectMany(list => list))?.Pc_db_id ?? 0 }),
        new(1, () => new cq_social_list { Relationship = social_relationship.recommend_friend, Search_name = "" }),
    ];

    public override void Begin()
    {
        Ask(social_relationship._friend);
        Ask(social_relationship.both_invitation);
    }

    public override void Reconnect() => m_isReconnected = true;

    public override void Enter(ardo_msg_area.CharacterInfo2 self)
    {
        // The lists are requested here rather than in Reconnect, once the character is in a zone
        // again. An ordinary zone change finds the flag false and sends nothing.
        if (m_isReconnected)
            Renew();
        m_isReconnected = false;
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            // The combined list holds the received requests first. With five entries and a count
            // of 2, the first two are received and the other three sent.
            case sa_social_list { Relationship: social_relationship.both_invitation } answer when answer.Social_list is { Count: > 0 } both:
                Set(social_relationship.recv_invitation, both.Take(answer.Recv_invitation_count));
                Set(social_relationship.send_invitation, both.Skip(answer.Recv_invitation_count));
                break;
            case sa_social_list answer:
                Set(answer.Relationship, answer.Social_list ?? []);
                break;
            case sa_add_social or sa_remove_social or sa_accept_social or sn_notify_add_social:
                Renew();
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        // The last fact checks the server against itself: friends for whom AreFriends fails in the
        // other direction are listed against an empty string.
        FriendList real = character.Get<FriendList>();
        return
        [
            new("friends", Shown(social_relationship._friend), Names(real.Friends)),
            new("received friend requests", Shown(social_relationship.recv_invitation), Names(real.Asked)),
            new("sent friend requests", Shown(social_relationship.send_invitation), Names(real.Waiting)),
            new("friends who don't know it", "", Fact.Set(real.Friends
                .Where(friend => !Friends.AreFriends(Play.Game.Accounts.FindCharacter(friend)!, Player.Id)))),
        ];
    }

    List<social_info> In(social_relationship list) => m_lists.GetValueOrDefault(list) ?? [];

    void Set(social_relationship list, IEnumerable<social_info> people) => m_lists[list] = [.. people];

    string Shown(social_relationship list) => Fact.Set(In(list).Select(person => $"{person.Pc_db_id} {person.Name}"));

    string Names(IEnumerable<long> characters) => Fact.Set(characters.Select(id => $"{id} {Play.Game.Accounts.FindCharacter(id)?.Name}"));

    /// <summary>
    /// Asks for the two request lists separately, so that an empty answer is stored under its own
    /// key and clears that list.
    /// </summary>
    void Renew()
    {
        Ask(social_relationship._friend);
        Ask(social_relationship.recv_invitation);
        Ask(social_relationship.send_invitation);
    }

    void Ask(social_relationship list) => Player.Send(new cq_social_list { Relationship = list, Search_name = "" });
}
