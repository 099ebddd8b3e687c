using Ardo.Realm.Bots;
using Ardo.Realm.Matching;
using ardo_msg_party;
using static ardo_msg_party.party_member_grade_e;

namespace Ardo.Realm.Social;

/// <summary>Manages parties. A party has a leader, its members can be in different zones, and disconnected members keep their place for some minutes.</summary>
public sealed partial class Parties(GameServer server) : IFeature
{
    /// <summary>Lowest party ID. The client shows the members of a party in a dungeon only if the party's ID is at least this number.</summary>
    const long FirstId = int.MaxValue + 1L;

    static readonly TimeSpan s_absence = TimeSpan.FromMinutes(5);

    readonly RollbackDictionary<long, Party> m_parties = [];
    readonly RollbackDictionary<long, Party> m_of = [];
    readonly RollbackDictionary<long, ScheduledAction> m_away = [];
    long m_lastId = FirstId - 1;

    /// <summary>Raised when a member has joined, left, returned or become the leader.</summary>
    public event Action<Party>? Changed;

    public event Action<Party, Character>? MemberLeft;

    public IEnumerable<Party> All => m_parties.Values;

    /// <summary>Returns the party of a character; null if the character has none or is only invited to one.</summary>
    public Party? Of(Character character) => m_of.GetValueOrDefault(character.Id);

    public bool AreTogether(Character one, Character other) => one.Id == other.Id || (Of(one) is { } party && party == Of(other));

    public bool IsLeader(Character character) => Of(character)?.Leader?.Id == character.Id;

    /// <summary>Whether the character's party has other members.</summary>
    public bool HasCompany(Character character) => Of(character)?.Members.Skip(1).Any() == true;

    /// <summary>Whether a member is connected.</summary>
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
        server.WentOffline += KeepPlace;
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

    /// <summary>Opens a party with only its leader, which others can join.</summary>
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

    /// <summary>
    /// Lets a player join a party from the list, without asking its members. The party's data is sent before the confirmation, since the client offers the
    /// party's quest as soon as it gets the confirmation.
    /// </summary>
    void Apply(Player player, cq_party_apply request)
    {
        Character character = player.Session!.Character!;
        Party? party = m_parties.GetValueOrDefault(request.Party_instant_id);
        if (player.Refuse<sa_party_command_result>(party is not null && IsSentAway(party, character)
            ? ResultCode_e.PARTY_PLAYER_IN_BLACKLIST : Join(party, character)))
            return;
        Confirm<cq_party_apply>(player);
    }

    /// <summary>Adds a character to a party. Returns null on success, otherwise why it isn't possible.</summary>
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
        // Bots follow a player and would give the lead back at once.
        if (player.Refuse<sa_party_command_result>(!IsLeader(character) ? ResultCode_e.PARTY_PERMISSION
            : next is null ? ResultCode_e.PARTY_CANNOT_FOUND : BotCharacters.IsBot(next) ? ResultCode_e.PARTY_BAD_REQUEST : null))
            return;
        Confirm<cq_party_change_member_grade>(player);
        Lead(Of(character)!, next!);
    }

    /// <summary>Makes a member the leader of the party.</summary>
    public void Lead(Party party, Character next)
    {
        Change(party, [.. party.Places.Select(place => place.IsJoined ? place with { Grade = place.Who.Id == next.Id ? Master : Normal } : place)]);
        server.PlayerOf(next)?.Send(new sn_party_new_leader());
    }

    /// <summary>Removes a character from its party, if it has one.</summary>
    public void Leave(Character character, party_remove_member_reason reason)
    {
        if (Of(character) is { } party)
            Remove(party, character, reason);
    }

    /// <summary>Removes a deleted character from its party, and from all parties to which it is invited.</summary>
    void Forget(Character character)
    {
        foreach (Party party in m_parties.Values.Where(party => party.PlaceOf(character) is not null).ToArray())
            Remove(party, character, party_remove_member_reason.leave);
    }

    /// <summary>
    /// Removes a character from a party. If it was the leader, the player who joined first takes over, if possible one who is connected. A party without
    /// players is closed.
    /// </summary>
    void Remove(Party party, Character character, party_remove_member_reason reason)
    {
        bool wasJoined = party.PlaceOf(character)?.IsJoined == true, led = party.Leader?.Id == character.Id;
        PartyMember[] left = [.. party.Places.Where(place => place.Who.Id != character.Id)];
        Character? next = led ? left.Where(place => place.IsJoined && !BotCharacters.IsBot(place.Who)).OrderByDescending(place => IsHere(place.Who))
            .FirstOrDefault()?.Who : null;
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
            MemberLeft?.Invoke(party, character);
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
            MemberLeft?.Invoke(party, member);
        }
    }

    /// <summary>Replaces the list of members and invited characters of a party, and tells all members. All changes go through this method.</summary>
    void Change(Party party, IReadOnlyList<PartyMember> places)
    {
        Put(party, places);
        Tell(party);
        Changed?.Invoke(party);
    }

    void Put(Party party, IReadOnlyList<PartyMember> places)
    {
        IReadOnlyList<PartyMember> before = party.Places;
        SetMembers(party, before, places);
        server.OnUndo(() => SetMembers(party, places, before));
        Note(party);
    }

    void SetMembers(Party party, IReadOnlyList<PartyMember> before, IReadOnlyList<PartyMember> now)
    {
        foreach (PartyMember place in before.Where(place => place.IsJoined))
            m_of.Remove(place.Who.Id);
        foreach (PartyMember place in now.Where(place => place.IsJoined))
            m_of[place.Who.Id] = party;
        party.Places = now;
    }

    /// <summary>Keeps the character's place in its party while the player is disconnected or in the lobby.</summary>
    void KeepPlace(Character character)
    {
        if (m_teams.GetValueOrDefault(character.Id) is { } team)
            Tell(team);
        if (Of(character) is not { } party || !IsHere(character))
            return;
        Await(character);
        Tell(party);
    }

    void Await(Character character)
    {
        bool hadCompany = IsTaken(character);
        m_away[character.Id] = server.Scheduler.After(s_absence, () =>
        {
            m_away.Remove(character.Id);
            Leave(character, party_remove_member_reason.timeout);
            if (hadCompany && character.Transient<Absence>() is { LostParty: 0 } absence)
                absence.LostParty = party_remove_member_reason.timeout;
        });
    }

    void StopAwaiting(Character character)
    {
        if (m_away.Remove(character.Id, out ScheduledAction? end))
            end.Cancel();
    }

    /// <summary>
    /// Sends the party to a character who arrives in a zone, since the client forgets it during the change. Also tells the other members where the character
    /// is.
    /// </summary>
    void Welcome(Avatar avatar)
    {
        StopAwaiting(avatar.Character);
        Absence absence = avatar.Character.Transient<Absence>();
        if (absence.LostParty != 0 || (avatar.Player.HasReconnected && ShownTo(avatar.Character) is null))
            TellAlone(avatar.Character, absence.LostParty);
        absence.LostParty = 0;
        // Removes the account's other characters from their parties. Nobody plays them, so they would only block a place or the lead.
        foreach (Character other in avatar.Character.Account!.Characters.Where(other => other != avatar.Character && Of(other) is not null))
        {
            StopAwaiting(other);
            other.Transient<Absence>().LostParty = IsTaken(other) ? party_remove_member_reason.timeout : 0;
            Leave(other, party_remove_member_reason.leave);
        }
        // A player can go directly from a run that has ended to another one.
        if (m_teams.GetValueOrDefault(avatar.Character.Id) is { } team && team.Run != avatar.Zone.Run)
            LeaveSide(team, avatar.Character);
        if (avatar.Zone.Run is not null)
            ShowAlliesAsParty(avatar);
        if (Of(avatar.Character) is { } party)
        {
            Tell(party);
            Changed?.Invoke(party);
        }
        // The client needs its party before the question.
        server.Get<Matchmaking>().AskToFollow(avatar);
    }

    /// <summary>Why a character has lost its party while it was away; 0 if it hasn't. Kept until the player returns and can be told.</summary>
    sealed class Absence
    {
        public party_remove_member_reason LostParty { get; set; }
    }

    static void Confirm<T>(Player player) where T : Record, new() => player.Send(new sa_party_command_result { MsgId = (short)MessageOf<T>.Id });
}
