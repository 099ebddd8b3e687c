using Ardo.Realm.Bots;
using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>
/// The guilds of the people of the coast, which take in whoever asks. Those of them who have not come far yet join the guilds that players
/// found, and do their part there.
/// </summary>
public sealed partial class BotGuilds(GameServer server) : IFeature
{
    // From this level on they keep to their own.
    const int Settled = 10, MostInOne = 5;

    static readonly TimeSpan s_thought = TimeSpan.FromSeconds(15), s_look = TimeSpan.FromSeconds(5);

    DateTime m_next;

    GuildRegistry Book => server.Get<GuildRegistry>();

    GuildMembers Door => server.Get<GuildMembers>();

    /// <summary>Those that they have founded, and still lead.</summary>
    internal IEnumerable<Guild> All =>
        s_homes.Select(home => People.FirstOrDefault(one => one.Name == home.People[0])).OfType<Character>().Select(Book.Of).OfType<Guild>();

    IReadOnlyList<Character> People => server.Get<BotCharacters>().All;

    public void Register(RequestHandlers handlers) => server.Ticked += () =>
    {
        if (server.Now < m_next || server.Players.Count == 0)
            return;
        m_next = server.Now + s_look;
        Found();
        Join();
        Give();
    };

    /// <summary>They are there before anybody looks for them.</summary>
    void Found()
    {
        foreach (Home home in s_homes)
        {
            // They bid for nothing before others do, so whoever joins them may.
            if (server.Get<AllianceRegistry>().Find(home.Alliance) is { } league && league.WarGrade != GuildGrade_e.Normal
                && All.Any(guild => guild.Id == league.Master))
                league.WarGrade = GuildGrade_e.Normal;
            if (Book.IsNameTaken(home.Name) || Array.ConvertAll(home.People,
                name => People.FirstOrDefault(one => one.Name == name)) is not [{ } master, ..] people
                || Book.Of(master) is not null)
                continue;
            Guild guild = Book.Add(home.Name);
            (guild.Emblem, guild.Level, guild.Introduction, guild.TakesAll) = (home.Sign - 1, home.Level, home.Says, true);
            guild.Notice = BotGuildMasters.Door;
            Door.Enter(guild, master, GuildMemberGrade_e.Master);
            foreach (Character one in people.OfType<Character>().Where(one => Book.Of(one) is null))
                Door.Enter(guild, one, guild.Members.Count == 1 ? GuildMemberGrade_e.SemiMaster : GuildMemberGrade_e.Normal);
            AllianceRegistry alliances = server.Get<AllianceRegistry>();
            Alliance alliance = alliances.Find(home.Alliance) ?? alliances.Add(home.Alliance);
            (alliance.TakesAll, alliance.Emblem, alliance.WarGrade) = (true, home.Sign - 1, GuildGrade_e.Normal);
            server.Get<AllianceManagement>().Enter(alliance, guild, alliance.Guilds.Count == 0 ? GuildGrade_e.Master : GuildGrade_e.Normal);
        }
    }

    /// <summary>Whoever began a guild with the others comes home to it, if he has been put out and is in no other.</summary>
    internal void Return(Guild guild)
    {
        foreach (string name in s_homes.FirstOrDefault(home => home.Name == guild.Name)?.People ?? [])
        {
            if (People.FirstOrDefault(one => one.Name == name) is { } one && Book.Of(one) is null && !Book.IsFull(guild))
                Door.Join(guild, one);
        }
    }

    /// <summary>Whether one of them would join a guild of players: not where many of them are already.</summary>
    internal bool Likes(Guild guild, Character one) =>
        one.Level < Settled && !Book.IsFull(guild) && guild.Members.Count(member => People.Any(other => other.Id == member.Id)) < MostInOne;

    /// <summary>Whoever was sent away by a guild waits until it asks him.</summary>
    internal void Remember(Guild guild, Character one)
    {
        if (BotCharacters.IsBot(one) && !guild.SentAway.Contains(one.Id))
            guild.SentAway.Add(one.Id);
    }

    /// <summary>One after the other. Where people talk about whoever asks, they knock and wait.</summary>
    void Join()
    {
        foreach (Guild guild in server.Players
            .Select(player => player.Session?.Character is { } host && Book.Of(host) is { } own && own.Master?.Id == host.Id ? own : null)
            .OfType<Guild>().ToList())
        {
            if (guild.Master!.Since + s_thought >= server.Now || (!guild.TakesAll && guild.Applicants.Exists(Door.IsGuest))
                || People.FirstOrDefault(one => Book.Of(one) is null && one.Get<GuildMembership>().AppliedTo == 0 && !guild.SentAway.Contains(one.Id)
                    && Likes(guild, one) && Door.Problem(guild, one) is null) is not { } guest)
                continue;
            if (guild.TakesAll)
                Door.Join(guild, guest);
            else
                Door.AddApplicant(guild, guest);
            return;
        }
    }

    /// <summary>Guests give their share while somebody who plays is there to see it.</summary>
    void Give()
    {
        foreach (Guild guild in server.Players.Select(player => player.Session?.Character is { } character ? Book.Of(character) : null)
            .OfType<Guild>().Distinct().ToList())
        {
            foreach (Character guest in People.Where(one => guild.Find(one.Id) is not null && server.Get<BotCharacters>().IsOnline(one)).ToList())
                server.Get<GuildTreasury>().Gift(guild, guest);
        }
    }
}
