/*
 * Mirrors the party as the client sees it. Each sn_party_update replaces the members, from which
 * Deeds, Count, Has and Compare read. Being alone favours creating or applying, and leading
 * favours inviting, but unsuitable requests stay possible with a lower weight. Invitations are
 * handed to the player's QuestionScreen together with a function that builds the reply.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_msg;
using ardo_msg_party;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The party: invitations, members and leaders.</summary>
sealed class PartyScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Grades by character id; an empty dictionary means that the player has no party.
    /// </summary>
    readonly Dictionary<long, party_member_grade_e> m_members = [];
    long m_party;

    /// <summary>The players and bots whom the client offers to invite.</summary>
    long[] m_near = [];

    public override IEnumerable<Deed> Deeds =>
    [
        new(IsAlone ? 5 : 1, () => new cq_party_create()),
        new(Leads ? 10 : 1, () => new cq_party_invite { Target_pc_db_id = m_near.Length > 0 && Log.OneIn(3) ? Log.Pick(m_near) : Play.AnyPlayer().Id }),
        new(IsAlone ? 3 : 1, () => new cq_party_apply { Party_instant_id = Play.Game.Read(() => Log.Pick(Play.Game.Get<Parties>().All)?.Id ?? 0) }),
        new(1, () => new cq_party_leave()),
        new(1, () => new cq_party_remove_member { Remove_pc_db_id = AnyMember() }),
        new(1, () => new cq_party_change_member_grade { Pc_db_id = AnyMember() }),
        new(1, () => Log.OneIn(3) ? new cq_party_disband() : new cq_party_list { Count = 10 }),
        new(1, () => new cq_zone_player_list { Max_count = 10 }),
    ];

    /// <summary>The number of members, invited ones included.</summary>
    public int Count => m_members.Count;

    bool IsAlone => m_members.Count == 0;

    bool Leads => m_members.GetValueOrDefault(Player.Id) == party_member_grade_e.Master;

    public bool Has(long character) => m_members.ContainsKey(character);

    public override void Leave()
    {
        m_party = 0;
        m_members.Clear();
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            // Invitations are withdrawn only when the party changes to another one: from 0 to 7
            // they are, from 7 to 7 or to 0 they aren't.
            case sn_party_update update:
                // Members of a party can't accept other invitations.
                if ((update.Info?.Party_instance_id ?? 0) is not 0 and var party && party != m_party)
                    Player.Part<QuestionScreen>().Withdraw(Id_e.sn_party_invited);
                // Must come after the comparison above, which needs the previous id.
                m_party = update.Info?.Party_instance_id ?? 0;
                // The update carries the whole list. Without Info the loop adds nothing, and the
                // player counts as alone.
                m_members.Clear();
                foreach (party_member_info member in update.Info?.Members ?? [])
                    m_members[member.Pc_db_id] = member.Grade;
                break;
            case sa_zone_player_list list:
                // Kept until the next answer, even after Leave, so an invitation can go to
                // somebody who was near earlier.
                m_near = [.. list.Player_list.Select(other => other.Pc_db_id)];
                break;
            case sn_party_invited invited:
                // The reply repeats the invitation's ids whether the player accepts or refuses.
                Player.Part<QuestionScreen>().Ask(Id_e.sn_party_invited, accept => new cq_party_invite_response
                {
                    Accept = accept, Master_pc_db_id = invited.Master_pc_db_id, Party_id = invited.Party_instant_id, Zone_meta_id = invited.Zone_meta_id,
                    Difficulty = invited.Difficulty, Room_id = invited.Room_id,
                });
                break;
        }
    }

    /// <summary>
    /// Compares members and their grades; the party's id takes no part.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
    [
        new("party", Fact.Set(m_members), Fact.Set(Play.Game.Get<Parties>().ShownTo(character)?.Places
            .Select(place => KeyValuePair.Create(place.Who.Id, place.Grade)))),
    ];

    /// <summary>
    /// Alone, the player names anybody, so requests about members are also sent without a party.
    /// Otherwise the sorted ids make the pick independent of the dictionary's order.
    /// </summary>
    long AnyMember() => IsAlone ? Play.AnyPlayer().Id : Log.Pick(m_members.Keys.Order());
}
