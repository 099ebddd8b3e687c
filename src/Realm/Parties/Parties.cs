using Ardo.Realm.Bots;
using ardo_msg_party;
using static ardo_msg_party.party_member_grade_e;

namespace Ardo.Realm.Social;

/// <summary>Who goes with whom. A party reaches across zones, has a leader, and keeps a place for whoever has lost his line.</summary>
public sealed partial class Parties(GameServer server) : IFeature
{
    /// <summary>The game shows the people of a dungeon's party from this number on.</summary>
    const long FirstId = int.MaxValue + 1L;

    static readonly TimeSpan s_absence = TimeSpan.FromMinutes(5);

    readonly RollbackDictionary<long, Party> m_parties = [];
    readonly RollbackDictionary<long, Party> m_of = [];
    readonly RollbackDictionary<long, ScheduledAction> m_away = [];
    long m_lastId = FirstId - 1;

    /// <summary>Somebody has joined, left or taken the lead, or is there again.</summary>
    public event Action<Party>? Changed;

    /// <summary>Somebody belongs to the party no longer.</summary>
    public event Action<Party, Character>? Parted;

    public IEnumerable<Party> All => m_parties.Values;

    /// <summary>The party to which somebody belongs; who is only asked has none yet.</summary>
    public Party? Of(Character character) => m_of.GetValueOrDefault(character.Id);

    public bool AreTogether(Character one, Character other) => one.Id == other.Id || (Of(one) is { } party && party == Of(other));

    public bool IsLeader(Character character) => Of(character)?.Leader?.Id == character.Id;

    /// <summary>Whether somebody goes along with him.</summary>
    public bool HasCompany(Character character) => Of(character)?.Members.Skip(1).Any() == true;

    /// <summary>Whether a member is there, not only his place.</summary>
    public bool IsHere(Character member) => !m_away.ContainsKey(member.Id);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_party_create>(Create);
        handlers.On<cq_party_disband>(Disband);
        handlers.On<cq_party_apply>(Apply);
        handlers.On<cq_party_leave>(Leave);
        handlers.On<cq_party_remove_member>(SendAway);
        handlers.On<cq_party_change_member_grade>(HandOn);
        RegisterInvitations(handlers);
        server.Arrived += Welcome;
        server.WentOffline += Miss;
        server.Accounts.Removing += Forget;
        RegisterNews(handlers);
        Resume();
    }

    void Create(Player player, cq_party_create request)
    {
        Character character = player.Session!.Character!;
        if (player.Refuse<sa_party_command_result>(Of(character) is null ? null : ResultCode_e.PARTY_ALREADY_IN_PARTY))
            return;
        Confirm<cq_party_create>(player);
        Open(character);
    }

    /// <summary>A party of one, which others may join.</summary>
    public Party Open(Character leader)
    {
        Party party = new(++m_lastId);
        m_parties.Add(party.Id, party);
        Change(party, [new(leader, Master)]);
        return party;
    }

    void Disband(Player player, cq_party_disband request)
    {
        Party? party = Of(player.Session!.Character!);
        if (player.Refuse<sa_party_command_result>(party?.Leader == player.Session.Character ? null : ResultCode_e.PARTY_PERMISSION))
            return;
        Confirm<cq_party_disband>(player);
        Close(party!, party_remove_member_reason.disband);
    }

    /// <summary>Nobody is asked: what stands on the list is open. The errand that is offered next stands in what comes first.</summary>
    void Apply(Player player, cq_party_apply request)
    {
        Character character = player.Session!.Character!;
        Party? party = m_parties.GetValueOrDefault(request.Party_instant_id);
        if (player.Refuse<sa_party_command_result>(party is not null && IsSentAway(party, character)
            ? ResultCode_e.PARTY_PLAYER_IN_BLACKLIST : Join(party, character)))
            return;
        Confirm<cq_party_apply>(player);
    }

    /// <summary>Takes somebody in; null when it is done, else why it isn't.</summary>
    public ResultCode_e? Join(Party? party, Character character)
    {
        if (Of(character) is not null)
            return ResultCode_e.PARTY_ALREADY_IN_PARTY;
        if (party is null || !m_parties.ContainsKey(party.Id))
            return ResultCode_e.PARTY_CANNOT_FOUND;
        if (party.PlaceOf(character) is null && party.IsFull)
            return ResultCode_e.PARTY_MEMBER_FULL;
        Notes.SentAway.GetValueOrDefault(party.Id)?.RemoveWhere(id => IsSame(id, character));
        Change(party, [.. party.Places.Where(place => place.Who.Id != character.Id), new(character, Normal)]);
        DropInvitations(character);
        return null;
    }

    void Leave(Player player, cq_party_leave request)
    {
        Character character = player.Session!.Character!;
        if (player.Refuse<sa_party_command_result>(Of(character) is null ? ResultCode_e.PARTY_NOT_MEMBER : null))
            return;
        Confirm<cq_party_leave>(player);
        Leave(character, party_remove_member_reason.leave);
    }

    void SendAway(Player player, cq_party_remove_member request)
    {
        Character character = player.Session!.Character!;
        PartyMember? place = Of(character)?.Places.FirstOrDefault(place => place.Who.Id == request.Remove_pc_db_id && place.Who.Id != character.Id);
        if (player.Refuse<sa_party_command_result>(!IsLeader(character) ? ResultCode_e.PARTY_PERMISSION
            : place is null ? ResultCode_e.PARTY_CANNOT_FOUND : null))
            return;
        Confirm<cq_party_remove_member>(player);
        Party party = Of(character)!;
        NoteSentAway(party, place!.Who);
        Remove(party, place.Who, party_remove_member_reason.remove);
    }

    void HandOn(Player player, cq_party_change_member_grade request)
    {
        Character character = player.Session!.Character!;
        Character? next = Of(character)?.Members.FirstOrDefault(member => member.Id == request.Pc_db_id && member.Id != character.Id);
        if (player.Refuse<sa_party_command_result>(!IsLeader(character) ? ResultCode_e.PARTY_PERMISSION
            : next is null ? ResultCode_e.PARTY_CANNOT_FOUND : null))
            return;
        Confirm<cq_party_change_member_grade>(player);
        Lead(Of(character)!, next!);
    }

    /// <summary>Gives somebody of the party the lead.</summary>
    public void Lead(Party party, Character next)
    {
        Change(party, [.. party.Places.Select(place => place.IsJoined ? place with { Grade = place.Who.Id == next.Id ? Master : Normal } : place)]);
        server.PlayerOf(next)?.Send(new sn_party_new_leader());
    }

    /// <summary>Takes somebody out of his party, if he has one.</summary>
    public void Leave(Character character, party_remove_member_reason reason)
    {
        if (Of(character) is { } party)
            Remove(party, character, reason);
    }

    /// <summary>Whoever is deleted is asked by nobody any more.</summary>
    void Forget(Character character)
    {
        foreach (Party party in m_parties.Values.Where(party => party.PlaceOf(character) is not null).ToArray())
            Remove(party, character, party_remove_member_reason.leave);
    }

    /// <summary>The oldest member takes the lead of whoever leaves; without anybody who plays there is no party.</summary>
    void Remove(Party party, Character character, party_remove_member_reason reason)
    {
        bool wasJoined = party.PlaceOf(character)?.IsJoined == true, led = party.Leader?.Id == character.Id;
        PartyMember[] left = [.. party.Places.Where(place => place.Who.Id != character.Id)];
        Character? next = led ? left.FirstOrDefault(place => place.IsJoined && !BotCharacters.IsBot(place.Who))?.Who : null;
        if (wasJoined)
            TellAlone(character, reason);
        if (!left.Any(place => place.IsJoined && !BotCharacters.IsBot(place.Who)))
            Close(party, party_remove_member_reason.leave, left);
        else if (next is not null)
            Change(party, [.. left.Select(place => place.Who == next ? place with { Grade = Master } : place)]);
        else
            Change(party, left);
        if (next is not null)
            server.PlayerOf(next)?.Send(new sn_party_new_leader());
        if (wasJoined)
            Parted?.Invoke(party, character);
    }

    internal void Close(Party party, party_remove_member_reason reason, IReadOnlyList<PartyMember>? left = null)
    {
        if (!m_parties.ContainsKey(party.Id))
            return;
        Character[] members = [.. (left ?? party.Places).Where(place => place.IsJoined).Select(place => place.Who)];
        Put(party, []);
        m_parties.Remove(party.Id);
        foreach (Character member in members)
        {
            TellAlone(member, reason);
            Parted?.Invoke(party, member);
        }
    }

    /// <summary>The one way in which a party becomes another: all of it hears.</summary>
    void Change(Party party, IReadOnlyList<PartyMember> places)
    {
        Put(party, places);
        Tell(party);
        Changed?.Invoke(party);
    }

    void Put(Party party, IReadOnlyList<PartyMember> places)
    {
        IReadOnlyList<PartyMember> before = party.Places;
        Know(party, before, places);
        server.OnUndo(() => Know(party, places, before));
        Note(party);
    }

    void Know(Party party, IReadOnlyList<PartyMember> before, IReadOnlyList<PartyMember> now)
    {
        foreach (PartyMember place in before.Where(place => place.IsJoined))
            m_of.Remove(place.Who.Id);
        foreach (PartyMember place in now.Where(place => place.IsJoined))
            m_of[place.Who.Id] = party;
        party.Places = now;
    }

    /// <summary>His line is broken, or he is in the lobby: his place waits for him.</summary>
    void Miss(Character character)
    {
        if (m_teams.GetValueOrDefault(character.Id) is { } team)
            Tell(team);
        if (Of(character) is not { } party || !IsHere(character))
            return;
        Await(character);
        Tell(party);
    }

    void Await(Character character) => m_away[character.Id] = server.Scheduler.After(s_absence, () =>
    {
        m_away.Remove(character.Id);
        Leave(character, party_remove_member_reason.timeout);
        character.Transient<Absence>().LostParty = true;
    });

    /// <summary>Whoever comes into a zone has forgotten his party, and the others don't know where he is.</summary>
    void Welcome(Avatar avatar)
    {
        if (m_away.Remove(avatar.Character.Id, out ScheduledAction? end))
            end.Cancel();
        if (avatar.Character.Transient<Absence>() is { LostParty: true } absence)
        {
            absence.LostParty = false;
            TellAlone(avatar.Character, party_remove_member_reason.timeout);
        }
        if (avatar.Zone.Run is not null)
            ShowSide(avatar);
        else if (m_teams.GetValueOrDefault(avatar.Character.Id) is { } team)
            LeaveSide(team, avatar.Character);
        if (Of(avatar.Character) is { } party)
        {
            Tell(party);
            Changed?.Invoke(party);
        }
    }

    /// <summary>He was away too long, and hasn't heard yet that the others went on.</summary>
    sealed class Absence
    {
        public bool LostParty { get; set; }
    }

    static void Confirm<T>(Player player) where T : Record, new() => player.Send(new sa_party_command_result { MsgId = (short)MessageOf<T>.Id });
}
