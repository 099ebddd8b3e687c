using Ardo.Realm.Bots;
using Ardo.Realm.Runs;
using Ardo.Realm.Social;
using ardo_msg_dungeon;
using ardo_msg_matching;
using ardo_msg_party;
using zone_meta;

namespace Ardo.Realm.Matching;

/// <summary>Matches players for content that takes several players. After a while, bots fill the free places.</summary>
public sealed partial class Matchmaking(GameServer server) : IFeature
{
    /// <summary>IDs of texts that the client shows: the player didn't answer, the leader has cancelled, the connection was lost.</summary>
    const int TooLate = 83130, LeaderStops = 21161, LineBroke = 21162;

    static readonly TimeSpan s_wait = TimeSpan.FromSeconds(20), s_shortWait = TimeSpan.FromSeconds(2), s_ready = TimeSpan.FromSeconds(18),
        s_merge = TimeSpan.FromSeconds(5), s_hope = TimeSpan.FromSeconds(30), s_break = TimeSpan.FromMinutes(1);

    readonly RollbackList<MatchTeam> m_teams = [];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_matching_register>((player, request) => SignUp(player, request.Zone_meta_id));
        handlers.On<cq_matching_cancel>((player, _) => Cancel(player));
        handlers.On<ca_party_ask_dungeon>((player, answer) => Answer(player, answer.Answer));
        handlers.On<cq_matching_membervote>((player, request) => Vote(player, request.Vote == MatchingTeamMemberVote_e.Yes));
        server.WentOffline += OnDisconnected;
        server.LeftWorld += player => Forget(player.Session!.Character!);
        server.Arrived += ResendState;
        server.Get<Parties>().MemberLeft += (_, character) => Part(character);
        // A character who enters a run leaves matchmaking.
        server.Get<RunRegistry>().Admitted += character =>
        {
            Part(character);
            Forget(character);
            character.Transient<Search>().Zone = null;
        };
        server.Scheduler.Every(s_merge, Merge);
        Contents.AddRange(server.All<IMatchContent>());
    }

    /// <summary>All content that has matchmaking.</summary>
    public RollbackList<IMatchContent> Contents { get; } = [];

    /// <summary>Whether players are matched for this zone.</summary>
    public bool Handles(int zone) => ContentOf(server.Data.Find<zone_data>(zone)) is not null;

    public bool IsWaiting(Character character) => TeamOf(character) is not null;

    IMatchContent? ContentOf(zone_data? zone) => zone is null ? null : Contents.Find(place => place.Handles(zone));

    MatchTeam? TeamOf(Character character) => m_teams.Find(team => team.Members.Exists(member => member.Who.Id == character.Id));

    static bool IsFree(Player player) => player.Avatar is { IsDead: false, Zone.Run: null };

    ResultCode_e? Problem(Player player, zone_data? zone) =>
        ContentOf(zone) is not { } place ? ResultCode_e.MATCHING_REGISTER
        : !IsFree(player) ? ResultCode_e.MATCHING_REGISTER
        : place.Problem(player.Session!.Character!, zone!);

    void SignUp(Player player, int zoneId)
    {
        Character character = player.Session!.Character!;
        // Ignores a repeated registration: a client in the party lobby registers again when it learns that the party has registered.
        if (TeamOf(character) is not null || Agrees(player, zoneId) || IsGathering(character))
            return;
        zone_data? zone = server.Data.Find<zone_data>(zoneId);
        if (player.Refuse<sa_matching_register>(Problem(player, zone)))
            return;
        player.Send(new sa_matching_register());
        Join([character], zone!);
    }

    /// <summary>Adds players who stay together to the first team with room for them, or to a new team.</summary>
    void Join(IReadOnlyList<Character> people, zone_data zone)
    {
        IMatchContent place = ContentOf(zone)!;
        MatchTeam? team = m_teams.Find(team => team.Zone == zone && Fits(team, people));
        if (team is null)
        {
            team = new(place, zone, server.Now);
            m_teams.Add(team);
            server.Scheduler.After(MayOthersJoin(people, place, zone) ? s_wait : s_shortWait, () => FillUp(team));
        }
        team.Members.AddRange(people.Select(who => new MatchMember(who)));
        GoOn(team);
    }

    /// <summary>
    /// Whether it is worth waiting for other players, because somebody else who is online could register. Always true for content that can be entered without
    /// a full team, since players need time to choose that.
    /// </summary>
    bool MayOthersJoin(IReadOnlyList<Character> people, IMatchContent place, zone_data zone) =>
        place.TakesFewer || server.Players.Any(player => player.Session?.Character is { } other && people.All(who => who.Id != other.Id)
            && place.Problem(other, zone) is null);

    bool Fits(MatchTeam team, IReadOnlyList<Character> people) =>
        team.Ready is null && team.Free >= people.Count
        && team.People.All(member => people.All(other => team.Content.CanMatch(member.Who, other, team.Zone, server.Now - team.Since)));

    /// <summary>Merges teams whose members couldn't be matched before, since some content allows greater differences after a longer wait.</summary>
    void Merge()
    {
        foreach (MatchTeam later in m_teams.Where(team => team.Ready is null).Reverse().ToArray())
        {
            Character[] people = [.. later.People.Select(member => member.Who)];
            if (m_teams.Find(team => team != later && team.Zone == later.Zone && team.Since <= later.Since && Fits(team, people)) is not { } earlier)
                continue;
            m_teams.Remove(later);
            earlier.Members.AddRange(people.Select(who => new MatchMember(who)));
            GoOn(earlier);
        }
    }

    void GoOn(MatchTeam team)
    {
        if (team.Free == 0)
            AskReady(team);
        // A party that is complete with its bots needn't wait for other players.
        else if (IsParty(team) && BotsOfParty(team) >= team.Free)
            FillUp(team);
        else
            Tell(team, MatchingTeamState_e.MatchWait);
    }

    /// <summary>Returns how many bots of the players' party would still join the team.</summary>
    int BotsOfParty(MatchTeam team) => !team.Content.TakesCompanions(team.Zone) ? 0
        : server.Get<Parties>().Of(team.People.First().Who)!.Members
            .Count(who => BotCharacters.IsBot(who) && !team.Members.Exists(member => member.Who.Id == who.Id));

    void FillUp(MatchTeam team)
    {
        if (!m_teams.Contains(team) || team.Ready is not null)
            return;
        int level = (int)team.People.Average(member => member.Who.Level);
        bool GoesAlong(Character who) => team.People.Any(member => server.Get<Parties>().AreTogether(member.Who, who));
        IEnumerable<Character> bots = server.Get<BotSpawner>().AvailableFor(level, team.Members.Select(member => member.Who));
        // Bots of the players' own party are preferred, but stay out if they would be opponents.
        IEnumerable<Character> company = bots.Where(who => team.Content.TakesCompanions(team.Zone) || !GoesAlong(who))
            .OrderByDescending(GoesAlong).ThenBy(_ => team.Content.TakesAllLevels ? server.Random.Next() : 0);
        team.Members.AddRange([.. company.Where(who => !team.IsEnough || GoesAlong(who)).Take(team.Free).Select(who => new MatchMember(who))]);
        AskReady(team);
    }

    bool IsParty(MatchTeam team) =>
        team.People.Count() > 1 && team.People.All(member => server.Get<Parties>().AreTogether(member.Who, team.People.First().Who));

    /// <summary>Starts the ready check. A party skips it, because its members have already accepted the invitation.</summary>
    void AskReady(MatchTeam team)
    {
        if (IsParty(team))
        {
            Decide(team, team.People.ToDictionary(member => member.Who.Id, _ => true));
            return;
        }
        foreach (MatchMember member in team.People)
            member.Vote = MatchingTeamMemberVote_e.Wait;
        team.Ready = server.Scheduler.Ask<bool>(team.People.Select(member => member.Who), s_ready,
            player => Tell(team, MatchingTeamState_e.Match, player), answers => Decide(team, answers));
    }

    void Vote(Player player, bool yes)
    {
        if (player.Avatar is not { IsReady: true, Character: var character } || TeamOf(character) is not { } team)
            return;
        MatchMember own = team.Members.Find(member => member.Who.Id == character.Id)!;
        own.Vote = yes ? MatchingTeamMemberVote_e.Yes : MatchingTeamMemberVote_e.No;
        if (team.Ready is { } question)
        {
            if (question.Answer(character, yes) && question.IsOpen && team.Content.NeedsReadyCheck(team.Zone))
                Tell(team, MatchingTeamState_e.Match);
        }
        // Stops waiting for other players if everybody in the team wants to start. In a party the leader's vote is enough, or any member's if the content can
        // be entered without a full team.
        else if (yes && (team.People.All(member => member.Vote == MatchingTeamMemberVote_e.Yes)
            || (IsParty(team) && (team.Content.TakesFewer || server.Get<Parties>().IsLeader(character)))))
        {
            team.IsEnough = team.Content.TakesFewer && IsParty(team);
            FillUp(team);
        }
        else
            Tell(team, MatchingTeamState_e.MatchWait);
    }

    void Decide(MatchTeam team, IReadOnlyDictionary<long, bool> answers)
    {
        team.Ready = null;
        foreach (MatchMember member in team.People.ToArray())
        {
            bool came = answers.TryGetValue(member.Who.Id, out bool yes);
            ResultCode_e? problem = yes ? team.Content.Problem(member.Who, team.Zone) : null;
            if (yes && problem is null)
                continue;
            Drop(team, member.Who, came ? 0 : TooLate);
            server.PlayerOf(member.Who)?.Refuse<sa_matching_register>(problem);
        }
        if (!team.People.Any())
            return;
        if (team.Free == 0 || (team.IsEnough && IsParty(team)))
            Begin(team);
        else
        {
            foreach (MatchMember member in team.People)
            {
                member.Vote = MatchingTeamMemberVote_e.Wait;
                // A client that has reconnected or changed zones since the player's answer has forgotten the zone. The other clients ignore this message.
                if (server.PlayerOf(member.Who)?.Avatar is { } avatar)
                    Name(avatar, team.Zone, team.Members.Count);
            }
            Tell(team, MatchingTeamState_e.MatchWait);
            server.Scheduler.After(s_wait, () => FillUp(team));
        }
    }

    void Begin(MatchTeam team)
    {
        m_teams.Remove(team);
        // The run has to exist before the clients are told to enter.
        Run run = team.Content.Open(team.Zone, [.. team.People.Select(member => member.Who)],
            [.. team.Members.Where(member => member.IsBot).Select(member => member.Who)]);
        Tell(team, MatchingTeamState_e.MatchGameStart);
        foreach (MatchMember member in team.People)
            server.PlayerOf(member.Who)?.Send(new sn_matching_gamestart { Zone_meta_id = team.Zone.Meta_id, Zonechannel_id = run.Zone.Channel });
    }

    void Cancel(Player player)
    {
        Character character = player.Session!.Character!;
        if (TeamOf(character) is { } team)
        {
            // Members who have joined on their leader's invitation leave the team together with the leader.
            if (server.Get<Parties>().IsLeader(character))
            {
                foreach (Character friend in FriendsIn(team, character))
                    Drop(team, friend, LeaderStops);
                // Those whose connection is lost would otherwise search on alone when they return.
                foreach (Character member in server.Get<Parties>().Of(character)!.Members)
                    if (member.Transient<Search>() is var search && search.Zone == team.Zone)
                        search.End = LeaderStops;
            }
            Drop(team, character, 0);
            return;
        }
        CallFor(character)?.Question!.Drop(character);
        CallOff(character);
    }

    /// <summary>
    /// Handles a lost connection. During the ready check the player keeps the place for a while, and is asked again after reconnecting. Before the ready check
    /// the player leaves the team. Whoever has no place any more after reconnecting is registered again.
    /// </summary>
    void OnDisconnected(Character character)
    {
        MatchTeam? team = TeamOf(character);
        if (team is not null)
            (character.Transient<Search>().Zone, character.Transient<Search>().Broke, character.Transient<Search>().End) = (team.Zone, server.Now, 0);
        if (team?.Ready is null)
        {
            Forget(character);
            return;
        }
        server.Scheduler.After(s_hope, () =>
        {
            if (server.PlayerOf(character) is null)
                Forget(character);
        });
    }

    void Forget(Character character)
    {
        CallOff(character);
        if (TeamOf(character) is { } team)
            Drop(team, character, 0);
    }

    Character[] FriendsIn(MatchTeam team, Character character) =>
        [.. team.People.Select(member => member.Who).Where(who => who.Id != character.Id && server.Get<Parties>().AreTogether(who, character))];

    /// <summary>
    /// Removes a character from a waiting team and tells the other members. The client shows the text with the ID <paramref name="why"/>; 0 for none.
    /// </summary>
    void Drop(MatchTeam team, Character character, int why)
    {
        team.Members.RemoveAll(member => member.Who.Id == character.Id);
        server.PlayerOf(character)?.Send(new sa_matching_cancel { Message_meta_id = why });
        TellWhoComes(why == LeaderStops ? [] : FriendsIn(team, character), team.Zone);
        // Also for the last one in the team, who would otherwise be asked again after the next change of zones.
        if (team.Ready is { } question)
            question.Drop(character);
        else if (team.People.Any())
            Tell(team, MatchingTeamState_e.MatchWait);
        if (!team.People.Any())
            m_teams.Remove(team);
    }

    /// <summary>Sends the state of matchmaking again, since the client forgets it when it changes zones.</summary>
    void ResendState(Avatar avatar)
    {
        Resume(avatar);
        // The leader and those who have accepted wait for the other members' answers. Whoever hasn't answered is asked again by the scheduler.
        if (m_calls.Find(call => call.Concerns(avatar.Character)) is { } call
            && (call.Leader.Id == avatar.Character.Id || call.Question!.AnswerOf(avatar.Character)))
            avatar.Player.Send(call.Start);
        if (TeamOf(avatar.Character) is not { } team || team.Ready?.Asks(avatar.Character) == false)
            return;
        Name(avatar, team.Zone, team.Members.Count);
        if (team.Ready is null)
            Tell(team, MatchingTeamState_e.MatchWait, avatar.Player);
    }

    /// <summary>Registers a player again whose connection was lost while searching, unless the player still has a place in a team.</summary>
    void Resume(Avatar avatar)
    {
        Search search = avatar.Character.Transient<Search>();
        if (search.Zone is not { } zone)
            return;
        search.Zone = null;
        if (TeamOf(avatar.Character) is not null)
            return;
        if (search.End == 0 && server.Now - search.Broke < s_break && Problem(avatar.Player, zone) is null)
        {
            Name(avatar, zone, 1);
            Join([avatar.Character], zone);
        }
        else
            avatar.Player.Send(new sa_matching_cancel { Message_meta_id = search.End == 0 ? LineBroke : search.End });
    }

    /// <summary>Sends the team's zone. The client has to know the zone before it receives the state of the team.</summary>
    static void Name(Avatar avatar, zone_data zone, int members) => avatar.Player.Send(new sa_dungeon_select
    {
        Type = StartDungeonType_e.MatchingStart, Zone_meta_id = zone.Meta_id, Party_match_member_count = (short)members,
    });

    /// <summary>Sends the state of the team to all its players, or only to the given one.</summary>
    void Tell(MatchTeam team, MatchingTeamState_e state, Player? only = null)
    {
        sn_matching_state news = new()
        {
            Teamstate = state, MatchingTeamId = 1,
            Members = [.. team.Members.Select(member => new TeamMember { Character_meta_id = member.Who.MetaId, Name = member.Who.Name, Vote = member.Vote })],
        };
        foreach (Player player in only is null ? team.People.Select(member => server.PlayerOf(member.Who)).OfType<Player>() : [only])
            player.Send(news);
    }

    /// <summary>Searches that a player can still join on arriving in a zone.</summary>
    sealed class Search
    {
        /// <summary>The zone for which the player was registered when the connection was lost; null for none.</summary>
        public zone_data? Zone { get; set; }

        /// <summary>The time at which the connection was lost.</summary>
        public DateTime Broke { get; set; }

        /// <summary>ID of the text that says why the search has ended while the player was away; 0 if it can go on.</summary>
        public int End { get; set; }

        /// <summary>The party's last invitation, if it has ended while the player was still in a run; null for none.</summary>
        public Call? Missed { get; set; }
    }
}
