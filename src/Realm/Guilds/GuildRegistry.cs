using ardo_define_guild;
using ardo_msg_guild;
using guild_meta;

namespace Ardo.Realm.Guilds;

/// <summary>Finds guilds and answers requests for information about them.</summary>
public sealed class GuildRegistry(GameServer server) : IFeature
{
    /// <summary>The id of the table row with the rules for guilds.</summary>
    const int Rules = 52000001;

    // Limits the length of a list; clients request ten guilds at a time.
    const int MostAtOnce = 50;

    readonly RollbackDictionary<long, GuildInfoMinimal> m_known = new(server.Accounts.All<Guild>().Where(saved => saved.Value.Id != 0)
        .Select(saved => KeyValuePair.Create(saved.Id, GuildInfoBuilder.Short(saved.Value))));

    // Guilds that may have changed since their entry in m_known was created.
    readonly RollbackSet<long> m_touched = [];

    readonly GuildInfoBuilder m_records = new(server);
    readonly GuildRankings m_ranks = new(server);

    internal guild_data Row => field ??= server.Data.Find<guild_data>(Rules) ?? new();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_guild_list>(List);
        handlers.On<cq_guild_info>(Describe);
        server.WentOffline += Remember;
        server.Ticked += () =>
        {
            _ = Known;
            m_touched.Clear();
        };
    }

    /// <summary>Short descriptions of all guilds, updated on access.</summary>
    internal IReadOnlyDictionary<long, GuildInfoMinimal> Known
    {
        get
        {
            foreach (long id in m_touched)
            {
                if (server.Accounts.Entity(id).Get<Guild>() is { Id: not 0 } guild)
                    m_known[id] = GuildInfoBuilder.Short(guild);
                else
                    m_known.Remove(id);
            }
            return m_known;
        }
    }

    /// <summary>Returns a guild by its id, to be read and changed in the current transaction; null if there is none.</summary>
    public Guild? Find(long id)
    {
        if (!m_known.ContainsKey(id) && !m_touched.Contains(id))
            return null;
        m_touched.Add(id);
        return server.Accounts.Entity(id).Get<Guild>() is { Id: not 0 } guild ? guild : null;
    }

    /// <summary>Returns a character's guild; null for none.</summary>
    public Guild? Of(Character character) => character.Get<GuildMembership>().Guild is not 0 and var id ? Find(id) : null;

    /// <summary>Returns the player's guild and the player's entry in its list of members.</summary>
    internal (Guild? Guild, GuildMember? Member) MembershipOf(Player player)
    {
        Character character = player.Session!.Character!;
        Guild? guild = Of(character);
        return (guild, guild?.Find(character.Id));
    }

    public bool IsNameTaken(string name) => Known.Values.Any(guild => name.Equals(guild.Name, StringComparison.OrdinalIgnoreCase));

    internal Guild Add(string name)
    {
        long id = server.Accounts.NextId();
        m_touched.Add(id);
        Guild guild = server.Accounts.Entity(id).Get<Guild>();
        (guild.Id, guild.Name) = (id, name);
        return guild;
    }

    internal void Remove(Guild guild)
    {
        m_touched.Add(guild.Id);
        server.Accounts.Remove(server.Accounts.Entity(guild.Id));
    }

    /// <summary>Returns the data of this type that a feature has saved about the guild; new data if there is none.</summary>
    internal T Get<T>(Guild guild) where T : class, new() => server.Accounts.Entity(guild.Id).Get<T>();

    internal GuildLevelInfo LevelOf(Guild guild) =>
        Row.Level_infos is { Count: > 0 } levels ? levels[Math.Clamp(guild.Level - 1, 0, levels.Count - 1)] : new();

    internal bool IsFull(Guild guild) => guild.Members.Count >= LevelOf(guild).Max_member;

    /// <summary>Whether the guild's level is high enough for an unlockable function.</summary>
    internal bool Has(Guild guild, GuildUnlockType_e kind, int value) =>
        Row.Unlocks?.Find(unlock => unlock.Type == kind && unlock.Value == value) is { } found && found.Level <= guild.Level;

    /// <summary>Returns all members who are online.</summary>
    internal IEnumerable<Player> Listeners(Guild guild) =>
        server.Players.Where(player => player.Session?.Character is { } character && guild.Find(character.Id) is not null);

    internal void Tell(Guild guild, Record message)
    {
        foreach (Player player in Listeners(guild))
            player.Send(message);
    }

    internal GuildInfo Info(Guild guild)
    {
        GuildInfo info = m_records.Full(guild);
        (info.Guild_rank, info.Guildwar_ranking) = m_ranks.Of(guild.Id, Known.Values);
        info.Distribute_count = server.Get<GuildStorage>().HandedOut(guild);
        return info;
    }

    internal void UpdateRankings() => m_ranks.Forget();

    /// <summary>Adds the ranks to a guild's short description.</summary>
    internal GuildInfoMinimal Ranked(GuildInfoMinimal guild)
    {
        (guild.Guild_rank, guild.Guildwar_ranking) = m_ranks.Of(guild.Db_id, Known.Values);
        return guild;
    }

    /// <summary>Returns the season rank of a character's guild; 0 for none.</summary>
    internal ardo_msg_define.rank_info RankOf(Character character) =>
        Of(character) is { } guild ? new() { Rank = m_ranks.Of(guild.Id, Known.Values).Season, Point_64 = guild.SeasonPoints } : new();

    /// <summary>Stores a character's data when it goes offline, since the other members still see it.</summary>
    void Remember(Character character)
    {
        if (Of(character)?.Find(character.Id) is { } member)
            m_records.Renew(member, character);
    }

    internal GuildMember Card(Character character) => m_records.Renew(new() { Id = character.Id, Since = server.Now }, character);

    void List(Player player, cq_guild_list request)
    {
        string name = request.Name?.Trim() ?? "";
        int level = player.Session!.Character!.Level;
        List<GuildInfoMinimal> found =
        [
            .. Known.Values.Where(guild => guild.Name.Contains(name, StringComparison.OrdinalIgnoreCase)
                && (guild.Automatic_join_approval || !request.Automatic_join_approval)
                && (guild.Join_min_level <= level || !request.Use_join_min_level)),
        ];
        found.Sort((one, other) => other.Level.CompareTo(one.Level) is not 0 and var order ? order : one.Db_id.CompareTo(other.Db_id));
        player.Send(new sa_guild_list
        {
            Total_count = found.Count, Guilds = [.. found.Skip(Math.Max(0, request.Start_index)).Take(Math.Clamp(request.Count, 0, MostAtOnce)).Select(Ranked)],
        });
    }

    void Describe(Player player, cq_guild_info request)
    {
        if (Find(request.Guild_db_id) is not { } guild)
        {
            player.Refuse<sa_guild_info>(ResultCode_e.GUILD_NOT_FOUND);
            return;
        }
        sa_guild_info answer = new() { Guild_info = Info(guild), Request_ui = request.Request_ui };
        if (player.Session!.Character!.Get<GuildMembership>().LeftAt is { } left)
            answer.Guild_leave_date = left.Ticks;
        player.Send(answer);
    }
}
