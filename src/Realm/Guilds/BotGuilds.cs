using Ardo.Realm.Bots;
using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>Guilds led by bots, which accept all players. Bots of a low level also join guilds that players have founded, and contribute there.</summary>
public sealed partial class BotGuilds(GameServer server) : IFeature
{
    // Settled: bots of this level or higher don't join players' guilds. MostInOne: maximum number of bots in such a guild.
    const int Settled = 10, MostInOne = 5;

    static readonly TimeSpan s_thought = TimeSpan.FromSeconds(15), s_look = TimeSpan.FromSeconds(5);

    DateTime m_next;

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    GuildMembers GuildMembers => server.Get<GuildMembers>();

    /// <summary>The guilds that bots have founded and still lead.</summary>
    internal IEnumerable<Guild> All =>
        s_homes.Select(home => People.FirstOrDefault(one => one.Name == home.People[0])).OfType<Character>().Select(Guilds.Of).OfType<Guild>();

    IReadOnlyList<Character> People => server.Get<BotCharacters>().All;

    public void Register(RequestHandlers handlers) => server.Ticked += () =>
    {
        if (server.Now < m_next || server.Players.Count == 0)
            return;
        m_next = server.Now + s_look;
        Found();
        Join();
        LetBotsDonate();
    };

    /// <summary>Creates the bots' guilds, so that they exist before a player looks for one.</summary>
    void Found()
    {
        foreach (Home home in s_homes)
        {
            // In alliances led by bots, guilds of every grade may bid for territories, since the bots bid only after all players.
            if (server.Get<AllianceRegistry>().Find(home.Alliance) is { } league && league.WarGrade != GuildGrade_e.Normal
                && All.Any(guild => guild.Id == league.Master))
                league.WarGrade = GuildGrade_e.Normal;
            if (Guilds.IsNameTaken(home.Name) || Array.ConvertAll(home.People,
                name => People.FirstOrDefault(one => one.Name == name)) is not [{ } master, ..] people
                || Guilds.Of(master) is not null)
                continue;
            Guild guild = Guilds.Add(home.Name);
            (guild.Emblem, guild.Level, guild.Introduction, guild.TakesAll) = (home.Sign - 1, home.Level, home.Says, true);
            guild.Notice = BotGuildMasters.DefaultNotice;
            GuildMembers.Enter(guild, master, GuildMemberGrade_e.Master);
            foreach (Character one in people.OfType<Character>().Where(one => Guilds.Of(one) is null))
                GuildMembers.Enter(guild, one, guild.Members.Count == 1 ? GuildMemberGrade_e.SemiMaster : GuildMemberGrade_e.Normal);
            AllianceRegistry alliances = server.Get<AllianceRegistry>();
            Alliance alliance = alliances.Find(home.Alliance) ?? alliances.Add(home.Alliance);
            (alliance.TakesAll, alliance.Emblem, alliance.WarGrade) = (true, home.Sign - 1, GuildGrade_e.Normal);
            server.Get<AllianceManagement>().Enter(alliance, guild, alliance.Guilds.Count == 0 ? GuildGrade_e.Master : GuildGrade_e.Normal);
        }
    }

    /// <summary>Lets the original bots of a guild return if they were removed and have no other guild.</summary>
    internal void Return(Guild guild)
    {
        foreach (string name in s_homes.FirstOrDefault(home => home.Name == guild.Name)?.People ?? [])
        {
            if (People.FirstOrDefault(one => one.Name == name) is { } one && Guilds.Of(one) is null && !Guilds.IsFull(guild))
                GuildMembers.Join(guild, one);
        }
    }

    /// <summary>Whether a bot would join a player's guild: only a bot of a low level, and only if the guild has few bots.</summary>
    internal bool Likes(Guild guild, Character one) =>
        one.Level < Settled && !Guilds.IsFull(guild) && guild.Members.Count(member => People.Any(other => other.Id == member.Id)) < MostInOne;

    /// <summary>Remembers a bot that a guild has removed, so that it doesn't come back uninvited.</summary>
    internal void Remember(Guild guild, Character one)
    {
        if (BotCharacters.IsBot(one) && !guild.SentAway.Contains(one.Id))
            guild.SentAway.Add(one.Id);
    }

    /// <summary>Lets bots join players' guilds one after the other. If a guild accepts members individually, the bot applies.</summary>
    void Join()
    {
        foreach (Guild guild in server.Players
            .Select(player => player.Session?.Character is { } host && Guilds.Of(host) is { } own && own.Master?.Id == host.Id ? own : null)
            .OfType<Guild>().ToList())
        {
            if (guild.Master!.Since + s_thought >= server.Now || (!guild.TakesAll && guild.Applicants.Exists(GuildMembers.IsBot))
                || People.FirstOrDefault(one => Guilds.Of(one) is null && one.Get<GuildMembership>().AppliedTo == 0 && !guild.SentAway.Contains(one.Id)
                    && Likes(guild, one) && GuildMembers.Problem(guild, one) is null) is not { } guest)
                continue;
            if (guild.TakesAll)
                GuildMembers.Join(guild, guest);
            else
                GuildMembers.AddApplicant(guild, guest);
            return;
        }
    }

    /// <summary>Lets bots donate to players' guilds while a player of the guild is online.</summary>
    void LetBotsDonate()
    {
        foreach (Guild guild in server.Players.Select(player => player.Session?.Character is { } character ? Guilds.Of(character) : null)
            .OfType<Guild>().Distinct().ToList())
        {
            foreach (Character guest in People.Where(one => guild.Find(one.Id) is not null && server.Get<BotCharacters>().IsOnline(one)).ToList())
                server.Get<GuildTreasury>().LetBotDonate(guild, guest);
        }
    }
}
