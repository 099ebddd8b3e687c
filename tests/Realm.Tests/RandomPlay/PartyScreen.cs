using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_msg_party;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The party: invitations, members and leaders.</summary>
sealed class PartyScreen(RandomPlayer player) : ScreenPart(player)
{
    HashSet<long> m_members = [];
    sn_party_invited? m_invitation;

    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => new cq_party_create()),
        new(3, () => new cq_party_invite { Target_pc_db_id = Play.AnyPlayer().Id }),
        new(m_invitation is null ? 0 : 30, Answer),
        new(1, () => new cq_party_apply { Party_instant_id = Play.Game.Read(() => Play.Game.Get<Parties>().All.LastOrDefault()?.Id ?? 0) }),
        new(1, () => new cq_party_leave()),
        new(1, () => new cq_party_remove_member { Remove_pc_db_id = Play.AnyPlayer().Id }),
        new(1, () => new cq_party_change_member_grade { Pc_db_id = Play.AnyPlayer().Id }),
        new(1, () => Log.OneIn(3) ? new cq_party_disband() : new cq_party_list { Count = 10 }),
    ];

    public override void Leave() => m_members = [];

    public override void Reconnect() => m_invitation = null;

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_party_update update:
                m_members = [.. (update.Info?.Members ?? []).Select(member => member.Pc_db_id)];
                break;
            case sn_party_invited invited:
                m_invitation = invited;
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
        [new("party", Fact.Set(m_members), Fact.Set(Play.Game.Get<Parties>().ShownTo(character)?.Places.Select(place => place.Who.Id)))];

    cq_party_invite_response Answer()
    {
        sn_party_invited invited = m_invitation!;
        m_invitation = null;
        return new() { Accept = !Log.OneIn(4), Master_pc_db_id = invited.Master_pc_db_id, Party_id = invited.Party_instant_id };
    }
}
