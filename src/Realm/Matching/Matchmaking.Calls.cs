using Ardo.Realm.Bots;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Runs;
using Ardo.Realm.Social;
using ardo_msg_chatting;
using ardo_msg_dungeon;
using ardo_msg_matching;
using ardo_msg_party;
using zone_meta;

namespace Ardo.Realm.Matching;

// Invitations: a party leader invites the party's members, and a team that lacks players recruits in the chat.
public sealed partial class Matchmaking
{
    // The client declines an invitation by itself after ten seconds, so the server waits a little longer.
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(12);

    readonly RollbackList<Call> m_calls = [];

    /// <summary>Whether the character has invited the party's members or is invited, and not all have answered yet.</summary>
    internal bool IsGathering(Character character) => m_calls.Exists(call => call.Concerns(character));

    Call? CallFor(Character asked) => m_calls.Find(call => call.Question?.Asks(asked) == true);

    static void Ask(Player player, Call call)
    {
        // Players aren't asked during a run. If the run has ended, this message makes the client leave it, and the player is asked on arriving outside.
        if (player.Avatar?.Zone.Run is { } run)
        {
            if (run.Step == Event_Zone_Step_e.Ended)
                player.Send(call.Start);
            return;
        }
        // Without this message the client doesn't know which zone the invitation is for.
        player.Send(call.Start);
        player.Send(new sq_party_ask_dungeon
        {
            Dungeon_meta_id = call.Zone.Zone_ex_meta_id, Dungeon_step_meta_id = call.Zone.Step_meta_id, Pc_db_id = call.Leader.Id,
        });
    }

    /// <summary>Handles a player's choice of a zone. In a party, the other members are invited; otherwise the player registers alone.</summary>
    public void Begin(Player player, int zoneId)
    {
        Character leader = player.Session!.Character!;
        if (Agrees(player, zoneId))
            return;
        zone_data? zone = server.Data.Find<zone_data>(zoneId);
        if (player.Refuse<sa_dungeon_select>(TeamOf(leader) is not null || IsGathering(leader)
            ? ResultCode_e.MATCHING_REGISTER : Problem(player, zone)))
            return;
        Character[] others = WhoIsAsked(leader, zone!);
        sa_dungeon_select start = new()
        {
            Type = StartDungeonType_e.MatchingStart, Zone_meta_id = zoneId, Party_match_member_count = (short)(others.Length + 1),
        };
        player.Send(start);
        if (others.Length == 0)
        {
            // Members who are still in a run or disconnected can't be invited. The leader is told that they don't come along.
            if (ContentOf(zone)!.PartySizeOf(zone!) > 1 && server.Get<Parties>().Of(leader)?.Members
                .Any(member => member.Id != leader.Id && !BotCharacters.IsBot(member) && TeamOf(member)?.Zone != zone) == true)
                TellWhoComes([leader], zone!);
            return;
        }
        Call call = new(leader, others, zone!, start);
        m_calls.Add(call);
        call.Question = server.Scheduler.Ask<bool>(others, s_patience, other => Ask(other, call), answers => Go(call, answers));
    }

    /// <summary>
    /// Handles the player's choice of a zone while an invitation is open, and returns whether there is one. Choosing the zone of the invitation accepts it.
    /// </summary>
    bool Agrees(Player player, int zoneId)
    {
        if (CallFor(player.Session!.Character!) is not { } call)
            return false;
        if (call.Zone.Meta_id == zoneId)
            call.Question!.Answer(player, true);
        return true;
    }

    /// <summary>
    /// Returns the party members to invite. They include members who don't meet the requirements, whose clients decline and show the reason, and members whose
    /// run has ended, who may leave it in time.
    /// </summary>
    Character[] WhoIsAsked(Character leader, zone_data zone) =>
        server.Get<Parties>().Of(leader) is not { } party ? [] :
        [
            .. party.Members
                .Where(member => member.Id != leader.Id && !BotCharacters.IsBot(member) && TeamOf(member) is null
                && !IsGathering(member)
                && server.PlayerOf(member) is { } player && (IsFree(player) || player.Avatar?.Zone.Run?.Step == Event_Zone_Step_e.Ended))
                .Take(ContentOf(zone)!.PartySizeOf(zone) - 1),
        ];

    /// <summary>Registers the leader with all members who have accepted. If nobody has accepted, the leader is matched with strangers.</summary>
    void Go(Call call, IReadOnlyDictionary<long, bool> answers)
    {
        if (!m_calls.Remove(call) || call.IsOff)
            return;
        // Members who have accepted but can't enter after all are told the reason, and their clients stop waiting.
        Character[] people = [call.Leader,
            .. call.Others.Where(other => answers.GetValueOrDefault(other.Id) && server.PlayerOf(other) is { } player
                && !player.Refuse<sa_matching_register>(Problem(player, call.Zone)))];
        foreach (Character late in call.Others.Where(other => !answers.ContainsKey(other.Id) && server.PlayerOf(other)?.Avatar?.Zone.Run is not null))
            late.Transient<Search>().Missed = call;
        TellWhoComes(people, call.Zone);
        Join(people, call.Zone);
    }

    /// <summary>If a player has come out of a run too late for the party's invitation, asks whether to join the party's search.</summary>
    internal void AskToFollow(Avatar avatar)
    {
        Search search = avatar.Character.Transient<Search>();
        if (search.Missed is not { } call || avatar.Zone.Run is not null)
            return;
        if (TeamToFollow(call, avatar.Character) is null)
            search.Missed = null;
        else
            Ask(avatar.Player, call);
    }

    /// <summary>Returns the team with which the leader of an invitation searches now; null if there is none, or no room for the character.</summary>
    MatchTeam? TeamToFollow(Call call, Character character) =>
        TeamOf(call.Leader) is { } team && team.Zone == call.Zone && server.Get<Parties>().AreTogether(call.Leader, character) && Fits(team, [character])
            ? team : null;

    /// <summary>Handles the answer to an invitation, or to the question whether the player joins the party's search.</summary>
    void Answer(Player player, bool yes)
    {
        Character character = player.Session!.Character!;
        if (CallFor(character) is { } open)
        {
            // Whoever declines can search for something else at once, without waiting for the other members' answers.
            if (open.Question!.Answer(player, yes) && !yes)
                open.Others.Remove(character);
            return;
        }
        Search search = character.Transient<Search>();
        // During a change of zones the client declines by itself. Its player is asked again on arriving.
        if (player.Avatar is not { IsReady: true })
            return;
        Call? call = search.Missed;
        search.Missed = null;
        // The player may have begun a search or a run meanwhile, alone or with others whom the player has invited.
        if (!yes || TeamOf(character) is not null || IsGathering(character) || server.Get<RunRegistry>().Of(character) is not null)
            return;
        // The answer may also have come too late. The client would go on waiting for the other members.
        if (call is null || TeamToFollow(call, character) is not { } team)
            TellItIsOff(character);
        else if (!player.Refuse<sa_matching_register>(Problem(player, call.Zone)))
        {
            team.Members.Add(new(character));
            TellWhoComes([.. FriendsIn(team, character), character], call.Zone);
            GoOn(team);
        }
    }

    /// <summary>
    /// Tells the given players who of their party enters the zone together: they themselves, members who already search for the same zone, and the party's bots
    /// unless they would be opponents.
    /// </summary>
    void TellWhoComes(IReadOnlyList<Character> people, zone_data zone)
    {
        IEnumerable<Character> company = people.Count == 0 ? []
            : server.Get<Parties>().Of(people[0])?.Members
                .Where(member => BotCharacters.IsBot(member) ? ContentOf(zone)!.TakesCompanions(zone) : TeamOf(member)?.Zone == zone) ?? [];
        sn_party_ask_dungeon who = new()
        {
            Pc_db_ids = [.. people.Concat(company).Select(person => person.Id).Distinct().Take(ContentOf(zone)!.PartySizeOf(zone))],
        };
        foreach (Character person in people)
            server.PlayerOf(person)?.Send(who);
    }

    /// <summary>
    /// Removes a character who has left the party or entered another run from the party's invitation. If the leader leaves, the invitation is cancelled.
    /// </summary>
    void Part(Character character)
    {
        if (m_calls.Find(call => !call.IsOff && call.Others.Contains(character)) is { } call)
        {
            call.Others.Remove(character);
            TellItIsOff(character);
            call.Question?.Drop(character);
        }
        CallOff(character);
    }

    void CallOff(Character leader)
    {
        if (m_calls.Find(call => call.Leader.Id == leader.Id && !call.IsOff) is not { } call)
            return;
        call.IsOff = true;
        foreach (Character person in call.Others.Prepend(leader))
            TellItIsOff(person);
        call.Question?.Close();
    }

    /// <summary>
    /// Ends the invitation on a character's client. Not sent during a run: the client hasn't received the invitation there, and would forget the run's data.
    /// </summary>
    void TellItIsOff(Character character)
    {
        if (server.PlayerOf(character) is { } player && player.Avatar?.Zone.Run is null)
            player.Send(new sa_matching_cancel());
    }

    /// <summary>Announces in the chat that a team lacks players. The realm itself counts the members, instead of trusting the client.</summary>
    internal void Recruit(Player player, cq_chatting line)
    {
        Character character = player.Session!.Character!;
        MatchTeam? team = TeamOf(character);
        TimeSpaceRoom? room = server.Get<TimeSpaceRooms>().Of(character);
        if (player.Avatar is not { } speaker || (line.Room_id == 0 ? team?.Zone.Meta_id != line.Dungeon_meta_id : room?.Id != line.Room_id))
            return;
        if (line.Room_id != 0)
            room!.HasCalled = true;
        sn_chatting call = server.Get<Chat>().LineOf(speaker, line, "");
        (call.Dungeon_meta_id, call.Difficulty, call.Room_id) = (room?.Place.Zone.Meta_id ?? line.Dungeon_meta_id, room?.Difficulty ?? 0, line.Room_id);
        call.Matching_member = room?.Members.Count ?? team?.Members.Count ?? 1;
        foreach (Avatar listener in server.Avatars)
            listener.Player.Send(call);
    }

    /// <summary>An invitation to the members of a party.</summary>
    sealed class Call(Character leader, IEnumerable<Character> others, zone_data zone, sa_dungeon_select start)
    {
        public Character Leader => leader;
        public RollbackList<Character> Others { get; } = [.. others];
        public zone_data Zone => zone;
        public sa_dungeon_select Start => start;
        public Question<bool>? Question { get; set; }
        public bool IsOff { get; set; }

        public bool Concerns(Character character) => !IsOff && Others.Append(leader).Any(person => person.Id == character.Id);
    }
}
