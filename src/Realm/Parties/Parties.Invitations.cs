using ardo_msg_define;
using ardo_msg_party;
using static ardo_msg_party.party_member_grade_e;

namespace Ardo.Realm.Social;

// Who is asked has a place until he answers, or until it has taken him too long.
public sealed partial class Parties
{
    // The game says no by itself after ten seconds.
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(15), s_journey = TimeSpan.FromMinutes(1);

    /// <summary>What everybody was asked last, until he has answered.</summary>
    private readonly Dictionary<long, sn_party_invited> m_asked = [];

    /// <summary>Rooms take people in by the same question: where somebody gathers them, and how a guest comes in. Nothing for whoever has no room.</summary>
    public Func<Character, PartyRoom?> RoomOf { get; set; } = _ => null;

    private void RegisterInvitations(Handlers handlers)
    {
        handlers.OnCall<cq_party_invite>(Invite);
        handlers.On<cq_party_invite_response>(Answer);
    }

    private void Invite(Player player, cq_party_invite request)
    {
        Character character = player.Session!.Character!;
        Character? other = request.Target_unit_instant_id != 0
            ? (player.Avatar?.Zone.Find(request.Target_unit_instant_id) as Avatar)?.Character
            : server.Accounts.FindCharacter(request.Target_pc_db_id);
        PartyRoom? room = RoomOf(character);
        if (player.Refuse<sa_party_command_result>(room is null ? WhyNot(character, other) : WhyNotHere(character, other, manners => manners.Room)))
            return;
        if (room is null)
            Ask(Of(character)!, other!);
        else
            room.Ask(other!);
        sn_party_invited question = new()
        {
            Master_pc_db_id = character.Id, Master_name = character.Name, Master_level = (short)character.Level, Master_unit_meta_id = server.Get<People>().UnitOf(character),
            Party_instant_id = Of(character)?.Id ?? 0, Zone_meta_id = room?.Zone ?? player.Avatar?.Zone.Row.Meta_id ?? character.ZoneId, Difficulty = room?.Difficulty ?? 0, Room_id = room?.Id ?? 0,
        };
        Deliver(other!, question);
        Confirm<cq_party_invite>(player);
        if (room is null)
            Tell(Of(character)!);
    }

    private ResultCode_e? WhyNot(Character character, Character? other) => (Of(character), other) switch
    {
        _ when !IsLeader(character) => ResultCode_e.PARTY_PERMISSION,
        ({ IsFull: true }, _) => ResultCode_e.PARTY_MEMBER_FULL,
        (_, null) => ResultCode_e.PARTY_CANNOT_FOUND,
        ({ } party, _) when party.PlaceOf(other) is not null => ResultCode_e.PARTY_TARGET_IS_ALEADY_MEMBER,
        _ when Of(other) is not null => ResultCode_e.PARTY_BELONGS_TO_ANOTHER_PARTY,
        _ => WhyNotHere(character, other, manners => manners.Party),
    };

    private ResultCode_e? WhyNotHere(Character character, Character? other, Func<Manners, Invitation_e> wish) =>
        other is null || other.Id == character.Id || !server.Get<People>().IsOnline(other) ? ResultCode_e.PARTY_CANNOT_FOUND
        : !Manners.Allows(other, character, wish) ? ResultCode_e.PARTY_DENY_INVITE : null;

    private void Ask(Party party, Character other)
    {
        PartyPlace place = new(other, Invited);
        Put(party, [.. party.Places, place]);
        Await(party, place, s_patience);
        Asked?.Invoke(party, other);
    }

    private void Await(Party party, PartyPlace place, TimeSpan time) => server.Timetable.After(time, () =>
    {
        if (!party.Places.Contains(place, ReferenceEqualityComparer.Instance))
            return;
        m_asked.Remove(place.Who.Id);
        Change(party, [.. party.Places.Where(each => !ReferenceEquals(each, place))]);
    });

    /// <summary>Whoever is between two zones couldn't see the question: he is asked when he is there.</summary>
    private void Deliver(Character other, sn_party_invited question)
    {
        if (server.PlayerOf(other) is not { } player)
            return;
        m_asked[other.Id] = question;
        if (player.Avatar is { IsReady: true })
            player.Send(question);
        else
            Renew(question, other, s_journey);
    }

    private void AskThoseWhoCome(Avatar avatar)
    {
        if (!m_asked.TryGetValue(avatar.Character.Id, out sn_party_invited? question))
            return;
        if (Renew(question, avatar.Character, s_patience))
            avatar.Player.Send(question);
        else
            m_asked.Remove(avatar.Character.Id);
    }

    /// <summary>False when nobody waits for the answer any more.</summary>
    private bool Renew(sn_party_invited question, Character other, TimeSpan time) => question.Room_id == 0
        ? m_parties.GetValueOrDefault(question.Party_instant_id) is { } party && Renew(party, other, time)
        : server.Accounts.FindCharacter(question.Master_pc_db_id) is { } host && RoomOf(host)?.Id == question.Room_id;

    /// <summary>His time to answer begins anew. False when he is asked no longer.</summary>
    private bool Renew(Party party, Character other, TimeSpan time)
    {
        if (party.PlaceOf(other) is not { Grade: Invited } place)
            return false;
        PartyPlace anew = place with { };
        Put(party, [.. party.Places.Select(each => ReferenceEquals(each, place) ? anew : each)]);
        Await(party, anew, time);
        return true;
    }

    /// <summary>Somebody has been asked into a party.</summary>
    public event Action<Party, Character>? Asked;

    private void Answer(Player player, cq_party_invite_response request)
    {
        Character character = player.Session!.Character!;
        if (m_asked.GetValueOrDefault(character.Id) is { } question && question.Party_instant_id == request.Party_id && question.Room_id == request.Room_id)
        {
            // A way into another zone takes the question away, and his game says no for him.
            if (!request.Accept && player.Avatar is not { IsReady: true } && Renew(question, character, s_journey))
                return;
            m_asked.Remove(character.Id);
        }
        if (request.Room_id != 0)
        {
            AnswerRoom(player, character, request);
            return;
        }
        Party? party = m_parties.GetValueOrDefault(request.Party_id);
        // Who wasn't asked can't say yes, and a no that comes too late is none.
        if (party?.PlaceOf(character)?.Grade != Invited)
        {
            if (request.Accept)
                player.Refuse<sa_party_command_result>(ResultCode_e.PARTY_CANNOT_FOUND);
        }
        else if (!request.Accept)
            Decline(party, character);
        else if (!player.Refuse<sa_party_command_result>(Of(character) is null ? null : ResultCode_e.PARTY_ALREADY_IN_PARTY))
            Accept(party, character);
    }

    internal void Accept(Party party, Character character)
    {
        TellLeader(party.Leader, character, yes: true);
        Join(party, character);
    }

    internal void Decline(Party party, Character character)
    {
        TellLeader(party.Leader, character, yes: false);
        Change(party, [.. party.Places.Where(place => place.Who.Id != character.Id)]);
    }

    private void AnswerRoom(Player player, Character character, cq_party_invite_response request)
    {
        Character? host = server.Accounts.FindCharacter(request.Master_pc_db_id);
        PartyRoom? room = host is null ? null : RoomOf(host);
        if (request.Accept && player.Refuse<sa_party_command_result>(room?.Id == request.Room_id ? room.TakeIn(player) : ResultCode_e.PARTY_CANNOT_FOUND))
            return;
        TellLeader(host, character, request.Accept);
    }

    private void TellLeader(Character? leader, Character about, bool yes)
    {
        if (leader is not null)
            server.PlayerOf(leader)?.Send(new sa_party_invite_response { Accept = yes, Response_pc_db_id = about.Id, Response_instant_id = AvatarOf(about)?.Id ?? 0, Response_pc_name = about.Name });
    }
}
