using Ardo.Realm.Runs;
using Ardo.Realm.Social;
using ardo_msg_dungeon;
using ardo_msg_matching;
using ardo_msg_party;
using zone_meta;

namespace Ardo.Realm.Matching;

/// <summary>Brings people together for what takes several. Nobody waits for long: after a while neighbours fill every team.</summary>
public sealed partial class Matchmaking(GameServer server) : IFeature
{
    /// <summary>What the game says to whoever didn't answer.</summary>
    const int TooLate = 83130, LeaderStops = 21161, LineBroke = 21162;

    static readonly TimeSpan s_wait = TimeSpan.FromSeconds(20), s_ready = TimeSpan.FromSeconds(18), s_merge = TimeSpan.FromSeconds(5),
        s_hope = TimeSpan.FromSeconds(30), s_break = TimeSpan.FromMinutes(1);

    readonly RollbackList<MatchTeam> m_teams = [];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_matching_register>((player, request) => SignUp(player, request.Zone_meta_id));
        handlers.On<cq_matching_cancel>((player, _) => Cancel(player));
        handlers.On<ca_party_ask_dungeon>((player, answer) => CallFor(player.Session!.Character!)?.Question!.Answer(player, answer.Answer));
        handlers.On<cq_matching_membervote>((player, request) => Vote(player, request.Vote == MatchingTeamMemberVote_e.Yes));
        server.WentOffline += Miss;
        server.LeftWorld += player => Forget(player.Session!.Character!);
        server.Arrived += Remind;
        server.Scheduler.After(TimeSpan.Zero, () =>
        {
            Places.AddRange(server.All<IMatchContent>());
            server.Get<Parties>().IsMatching = IsWaiting;
            server.Get<Parties>().Parted += (_, character) => Part(character);
            // Nobody is in two places.
            server.Get<Runs.RunRegistry>().Admitted += character =>
            {
                Part(character);
                Forget(character);
            };
        });
        server.Scheduler.Every(s_merge, Merge);
    }

    /// <summary>All that people are matched for.</summary>
    public RollbackList<IMatchContent> Places { get; } = [];

    /// <summary>Whether people are matched for this zone.</summary>
    public bool Handles(int zone) => PlaceOf(server.Data.Find<zone_data>(zone)) is not null;

    public bool IsWaiting(Character character) => TeamOf(character) is not null;

    IMatchContent? PlaceOf(zone_data? zone) => zone is null ? null : Places.Find(place => place.Handles(zone));

    MatchTeam? TeamOf(Character character) => m_teams.Find(team => team.Members.Exists(member => member.Who.Id == character.Id));

    static bool IsFree(Player player) => player.Avatar is { IsDead: false, Zone.Run: null };

    ResultCode_e? Problem(Player player, zone_data? zone) =>
        PlaceOf(zone) is not { } place ? ResultCode_e.MATCHING_REGISTER
        : !IsFree(player) ? ResultCode_e.MATCHING_REGISTER
        : place.Problem(player.Session!.Character!, zone!);

    void SignUp(Player player, int zoneId)
    {
        Character character = player.Session!.Character!;
        // A lobby that hears of its party's wish asks once more.
        if (TeamOf(character) is not null || Agrees(player, zoneId) || m_calls.Exists(call => call.Concerns(character)))
            return;
        zone_data? zone = server.Data.Find<zone_data>(zoneId);
        if (player.Refuse<sa_matching_register>(Problem(player, zone)))
            return;
        player.Send(new sa_matching_register());
        Join([character], zone!);
    }

    /// <summary>Those who belong together stay so; the team that has waited longest comes first.</summary>
    void Join(IReadOnlyList<Character> people, zone_data zone)
    {
        IMatchContent place = PlaceOf(zone)!;
        MatchTeam? team = m_teams.Find(team => team.Zone == zone && Fits(team, people));
        if (team is null)
        {
            team = new(place, zone, server.Now);
            m_teams.Add(team);
            server.Scheduler.After(s_wait, () => FillUp(team));
        }
        team.Members.AddRange(people.Select(who => new MatchMember(who)));
        GoOn(team);
    }

    bool Fits(MatchTeam team, IReadOnlyList<Character> people) =>
        team.Ready is null && team.Free >= people.Count
        && team.People.All(member => people.All(other => team.Place.CanMatch(member.Who, other, team.Zone, server.Now - team.Since)));

    /// <summary>Whoever was no match at first becomes one by waiting.</summary>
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
        if (team.Free > 0)
            Tell(team, MatchingTeamState_e.MatchWait);
        else
            AskReady(team);
    }

    void FillUp(MatchTeam team)
    {
        if (!m_teams.Contains(team) || team.Ready is not null)
            return;
        int level = (int)team.People.Average(member => member.Who.Level);
        // Those who go along with them anyway before others.
        bool GoesAlong(Character who) => team.People.Any(member => server.Get<Parties>().AreTogether(member.Who, who));
        IEnumerable<Character> company = server.Get<Ardo.Realm.Bots.BotSpawner>().AvailableFor(level, team.Members.Select(member => member.Who))
            .OrderByDescending(GoesAlong);
        team.Members.AddRange([.. company.Where(who => !team.IsEnough || GoesAlong(who)).Take(team.Free).Select(who => new MatchMember(who))]);
        AskReady(team);
    }

    bool IsParty(MatchTeam team) =>
        team.People.Count() > 1 && team.People.All(member => server.Get<Parties>().AreTogether(member.Who, team.People.First().Who));

    /// <summary>Games say yes by themselves where nobody has to be asked twice. A party has told its own people yes already.</summary>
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
            if (question.Answer(character, yes) && question.IsOpen && team.Place.NeedsReadyCheck(team.Zone))
                Tell(team, MatchingTeamState_e.Match);
        }
        // All who are there want to begin, or their leader, to whom they have said yes: then nobody has to wait for others.
        else if (yes && (team.People.All(member => member.Vote == MatchingTeamMemberVote_e.Yes)
            || (IsParty(team) && server.Get<Parties>().IsLeader(character))))
        {
            team.IsEnough = team.Place.TakesFewer && IsParty(team);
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
            ResultCode_e? problem = yes ? team.Place.Problem(member.Who, team.Zone) : null;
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
                member.Vote = MatchingTeamMemberVote_e.Wait;
            Tell(team, MatchingTeamState_e.MatchWait);
            server.Scheduler.After(s_wait, () => FillUp(team));
        }
    }

    void Begin(MatchTeam team)
    {
        m_teams.Remove(team);
        // The way in is the realm's own knowledge, so it is there before anybody hears of it.
        Run run = team.Place.Open(team.Zone, [.. team.People.Select(member => member.Who)],
            [.. team.Members.Where(member => member.IsNeighbour).Select(member => member.Who)]);
        Tell(team, MatchingTeamState_e.MatchGameStart);
        foreach (MatchMember member in team.People)
            server.PlayerOf(member.Who)?.Send(new sn_matching_gamestart { Zone_meta_id = team.Zone.Meta_id, Zonechannel_id = run.Zone.Channel });
    }

    void Cancel(Player player)
    {
        Character character = player.Session!.Character!;
        if (TeamOf(character) is { } team)
        {
            // Whoever came at his leader's word goes nowhere without him.
            if (server.Get<Parties>().IsLeader(character))
                foreach (Character friend in FriendsIn(team, character))
                    Drop(team, friend, LeaderStops);
            Drop(team, character, 0);
            return;
        }
        CallFor(character)?.Question!.Drop(character);
        CallOff(character);
    }

    /// <summary>
    /// Whoever loses the line while all are asked keeps his place for a while, and is asked again when he is back. While people are still missing
    /// nobody waits for him, but he goes on looking afterwards.
    /// </summary>
    void Miss(Character character)
    {
        if (TeamOf(character)?.Ready is null)
        {
            if (TeamOf(character) is { } team)
                (character.Transient<Search>().Zone, character.Transient<Search>().Broke) = (team.Zone, server.Now);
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

    /// <summary>Somebody waits no longer; the others go on waiting, and those of his party read who is missing.</summary>
    /// <param name="team">Where he was.</param>
    /// <param name="character">Who goes.</param>
    /// <param name="why">The text that tells him; 0 when he knows it himself.</param>
    void Drop(MatchTeam team, Character character, int why)
    {
        team.Members.RemoveAll(member => member.Who.Id == character.Id);
        server.PlayerOf(character)?.Send(new sa_matching_cancel { Message_meta_id = why });
        TellWhoComes(why == LeaderStops ? [] : FriendsIn(team, character), team.Zone);
        if (!team.People.Any())
            m_teams.Remove(team);
        else if (team.Ready is { } question)
            question.Drop(character);
        else
            Tell(team, MatchingTeamState_e.MatchWait);
    }

    /// <summary>With a zone his game forgets for what he waits.</summary>
    void Remind(Avatar avatar)
    {
        Resume(avatar);
        if (TeamOf(avatar.Character) is not { } team || team.Ready?.Asks(avatar.Character) == false)
            return;
        Name(avatar, team.Zone, team.Members.Count);
        if (team.Ready is null)
            Tell(team, MatchingTeamState_e.MatchWait, avatar.Player);
    }

    /// <summary>Somebody is back who was looking for others when his line broke.</summary>
    void Resume(Avatar avatar)
    {
        Search search = avatar.Character.Transient<Search>();
        if (search.Zone is not { } zone)
            return;
        search.Zone = null;
        if (server.Now - search.Broke < s_break && TeamOf(avatar.Character) is null && Problem(avatar.Player, zone) is null)
        {
            Name(avatar, zone, 1);
            Join([avatar.Character], zone);
        }
        else
            avatar.Player.Send(new sa_matching_cancel { Message_meta_id = LineBroke });
    }

    /// <summary>His game has to know the place before it hears of the others.</summary>
    static void Name(Avatar avatar, zone_data zone, int members) => avatar.Player.Send(new sa_dungeon_select
    {
        Type = StartDungeonType_e.MatchingStart, Zone_meta_id = zone.Meta_id, Party_match_member_count = (short)members,
    });

    /// <summary>Says how it stands to all of them, or to one.</summary>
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

    /// <summary>What somebody was looking for when his line broke, and when that was.</summary>
    sealed class Search
    {
        public zone_data? Zone { get; set; }

        public DateTime Broke { get; set; }
    }
}
