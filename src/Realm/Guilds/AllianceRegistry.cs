/*
 * Keeps the ids of alliances in memory and the alliances themselves in the account store, and
 * builds the replies to requests from both. Lookups by id, name or guild end in Find(long), which
 * consults the id set before the store. The link between guild and alliance is read from both
 * ends: Of follows Guild.Alliance, GuildsOf follows Alliance.Guilds, so code that changes one must
 * change the other. Add creates an alliance without guilds; BotGuilds then enters them through
 * AllianceManagement.
 */
using ardo_define_guild;
using ardo_msg_guild;
using guild_meta;

namespace Ardo.Realm.Guilds;

/// <summary>Finds alliances and answers requests for information about them.</summary>
public sealed class AllianceRegistry(GameServer server) : IFeature
{
    /// <summary>The id of the table row with the rules for alliances.</summary>
    const int Rules = 52000002;

    /// <summary>
    /// Caps a page of the alliance list, however many entries the request asks for.
    /// </summary>
    const int MostAtOnce = 50;

    /// <summary>
    /// Filled from the store once, at construction. An alliance whose id is missing here can't be
    /// found, even if the store holds it.
    /// </summary>
    readonly RollbackSet<long> m_ids = [.. server.Accounts.OwnersOf<Alliance>()];

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    /// <summary>
    /// Looked up on first use and then kept. Without the row in the table, an empty one is kept
    /// instead, so callers needn't check for null.
    /// </summary>
    internal guild_data Row => field ??= server.Data.Find<guild_data>(Rules) ?? new();

    /// <summary>
    /// Evaluated anew on each enumeration; ids for which Find returns null are skipped.
    /// </summary>
    internal IEnumerable<Alliance> All => m_ids.Select(Find).OfType<Alliance>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_alliance_list>(List);
        handlers.On<cq_alliance_info>(Describe);
        handlers.On<cq_alliance_member_info>(DescribeGuilds);
        handlers.On<cq_alliance_member_list>(ListPeople);
        handlers.On<cq_alliance_social_list>(ListFriends);
    }

    /// <summary>Returns an alliance by its id, to be read and changed in the current transaction; null if there is none.</summary>
    internal Alliance? Find(long id) => m_ids.Contains(id) && server.Accounts.Entity(id).Get<Alliance>() is { Id: not 0 } alliance ? alliance : null;

    /// <summary>
    /// Scans the alliances and ignores case, so names that differ only in case count as the same.
    /// </summary>
    internal Alliance? Find(string name) => All.FirstOrDefault(alliance => alliance.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    internal Alliance? Of(Guild guild) => Find(guild.Alliance);

    /// <summary>
    /// Doesn't check whether the name is taken; BotGuilds calls Find with the name first.
    /// </summary>
    internal Alliance Add(string name)
    {
        long id = server.Accounts.NextId();
        m_ids.Add(id);
        // The Id must be set on the new entity, because Find treats an alliance with Id 0 as
        // missing.
        Alliance alliance = server.Accounts.Entity(id).Get<Alliance>();
        (alliance.Id, alliance.Name) = (id, name);
        return alliance;
    }

    /// <summary>
    /// Removes only the stored entity. The id stays in m_ids, so Find depends on its check for Id 0
    /// to pass over it.
    /// </summary>
    internal void Remove(Alliance alliance) => server.Accounts.Remove(server.Accounts.Entity(alliance.Id));

    /// <summary>
    /// Skips guilds that the registry no longer finds, so the result can be shorter than
    /// alliance.Guilds.
    /// </summary>
    internal IEnumerable<Guild> GuildsOf(Alliance alliance) => alliance.Guilds.Select(one => Guilds.Find(one.Id)).OfType<Guild>();

    void List(Player player, cq_alliance_list request)
    {
        // A name of nothing but spaces is trimmed away and then matches all alliances.
        string name = request.Name?.Trim() ?? "";
        int level = player.Session!.Character!.Level;
        // The approval and level conditions apply only if the request sets their flags. The id
        // breaks ties in guild count, which keeps the order the same from page to page.
        List<Alliance> found =
        [
            .. All.Where(alliance => alliance.Name.Contains(name, StringComparison.OrdinalIgnoreCase) && (alliance.TakesAll || !request.Automatic_join_approval)
                && (alliance.LeastLevel <= level || !request.Use_join_min_level)).OrderByDescending(alliance => alliance.Guilds.Count)
                .ThenBy(alliance => alliance.Id),
        ];
        // Total_count covers all matches, not just the page. With 120 matches, Start_index 50 and
        // Count 200, it is 120 and the page holds the 51st to the 100th.
        player.Send(new sa_alliance_list
        {
            Total_count = found.Count,
            Alliances = [.. found.Skip(Math.Max(0, request.Start_index)).Take(Math.Clamp(request.Count, 0, MostAtOnce)).Select(Short)],
        });
    }

    void Describe(Player player, cq_alliance_info request)
    {
        if (Find(request.Alliance_db_id) is { } alliance)
            player.Send(new sa_alliance_info { Alliance_info = Full(alliance), Request_ui = request.Request_ui });
        else
            player.Refuse<sa_alliance_info>(ResultCode_e.GUILD_ALLIENCE_NOT_FIND);
    }

    /// <summary>
    /// An unknown alliance gets an empty list here, whereas Describe refuses the request. The
    /// lookup of each guild's place relies on GuildsOf starting from the alliance's own entries.
    /// </summary>
    void DescribeGuilds(Player player, cq_alliance_member_info request) => player.Send(new sa_alliance_member_info
    {
        Alliance_db_id = request.Alliance_db_id,
        Infos = Find(request.Alliance_db_id) is not { } alliance ? [] : [.. GuildsOf(alliance).Select(guild => Info(guild, alliance.Find(guild.Id)!))],
    });

    void ListPeople(Player player, cq_alliance_member_list request)
    {
        List<Guild> guilds = OwnGuilds(player);
        player.Send(new sa_alliance_member_list { Guilds = [.. guilds.Select(Sign)], Members = [.. guilds.SelectMany(People)] });
    }

    /// <summary>Sends the members of the alliance, one guild per page.</summary>
    void ListFriends(Player player, cq_alliance_social_list request)
    {
        // Guild_idx counts from 0 and negative values become 0. With three guilds, 1 gives the
        // second guild, and 3 gives an empty page while Page_cnt stays 3.
        List<Guild> guilds = OwnGuilds(player), page = [.. guilds.Skip(Math.Max((short)0, request.Guild_idx)).Take(1)];
        player.Send(new sa_alliance_social_list
        {
            Page_cnt = (short)guilds.Count, Guild_infos = [.. page.Select(Sign)], Members = [.. page.SelectMany(People)],
        });
    }

    /// <summary>Whether two characters are in the same guild or in guilds of the same alliance.</summary>
    internal bool AreTogether(Character one, Character other) =>
        Guilds.Of(one) is { } guild && Guilds.Of(other) is { } theirs && (guild.Id == theirs.Id || (guild.Alliance != 0 && guild.Alliance == theirs.Alliance));

    /// <summary>
    /// Includes the player's own guild; empty if the player has no guild or the guild has no
    /// alliance. The player must already have a character in the session.
    /// </summary>
    List<Guild> OwnGuilds(Player player) => Guilds.Of(player.Session!.Character!) is { } guild && Of(guild) is { } alliance ? [.. GuildsOf(alliance)] : [];

    int TerritoryCount(Guild guild) => server.Get<Territories>().HeldBy(guild.Id).Count();

    AllianceInfo Full(Alliance alliance)
    {
        List<Guild> guilds = [.. GuildsOf(alliance)];
        // Null if the master guild can't be found; its level and emblem are then sent as 0.
        Guild? master = guilds.Find(guild => guild.Id == alliance.Master);
        return new()
        {
            Db_id = alliance.Id, Name = alliance.Name, Emblem = alliance.Emblem, Introduce = alliance.Introduction, Notice = alliance.Notice,
            Automatic_join_approval = alliance.TakesAll, Join_min_level = (short)alliance.LeastLevel, Territorywar_req_grade = alliance.WarGrade,
            Master_guild_dbid = alliance.Master, Sub_master_guild_dbid = alliance.Deputy, Master_guild_name = master?.Name ?? "",
            Master_guild_emblem = master?.Emblem ?? 0,
            Master_pc_name = master?.Master?.Name ?? "", Master_pc_level = (short)(master?.Master?.Level ?? 0),
            Guild_count = guilds.Count, Alliance_member_count = (short)guilds.Sum(guild => guild.Members.Count), Alliance_total_cp = guilds.Sum(PowerOf),
            Territory_count = guilds.Sum(TerritoryCount),
        };
    }

    /// <summary>
    /// Guild_count comes from the alliance's own entries here, while Full counts the guilds
    /// actually found.
    /// </summary>
    AllianceInfoMinimal Short(Alliance alliance)
    {
        GuildMember? master = Guilds.Find(alliance.Master)?.Master;
        return new()
        {
            Db_id = alliance.Id, Name = alliance.Name, Emblem = alliance.Emblem, Introduce = alliance.Introduction, Guild_count = alliance.Guilds.Count,
            Territory_count = GuildsOf(alliance).Sum(TerritoryCount), Master_pc_name = master?.Name ?? "", Master_pc_level = (short)(master?.Level ?? 0),
            Automatic_join_approval = alliance.TakesAll, Join_min_level = (short)alliance.LeastLevel,
        };
    }

    /// <summary>
    /// Power is capped before the cast: a sum of 3,000,000,000 is sent as 2,147,483,647 instead of
    /// wrapping to a negative number.
    /// </summary>
    alliance_guild_info Info(Guild guild, AllianceGuild place) => new()
    {
        Guild_db_id = guild.Id, Name = guild.Name, Emblem = guild.Emblem, Level = (short)guild.Level, Grade = place.Grade, Join_date = place.Since.Ticks,
        Member_count = (short)guild.Members.Count, Total_cp = (int)Math.Min(int.MaxValue, PowerOf(guild)), Contribute = place.Contribution,
        Territory_count = (short)TerritoryCount(guild),
    };

    /// <summary>
    /// For an applicant, Since is sent as the date of application; Info sends the same field as the
    /// date of joining.
    /// </summary>
    internal alliance_applicant_info Applicant(Guild guild, AllianceGuild place) => new()
    {
        Guild_db_id = guild.Id, Name = guild.Name, Emblem = guild.Emblem, Master_pc_name = guild.Master?.Name ?? "", Apply_date = place.Since.Ticks,
        Total_cp = (int)Math.Min(int.MaxValue, PowerOf(guild)), Territoy_count = (short)TerritoryCount(guild),
    };

    /// <summary>
    /// Widened to long before adding, since Sum over int throws on overflow.
    /// </summary>
    static long PowerOf(Guild guild) => guild.Members.Sum(member => (long)member.Power);

    static guild_mini_info Sign(Guild guild) =>
        new() { Guild_db_id = guild.Id, Guild_name = guild.Name, Guild_emblem = guild.Emblem, Guild_level = (short)guild.Level };

    internal IEnumerable<alliance_member_mini_info> People(Guild guild)
    {
        Territories territories = server.Get<Territories>();
        // Takes the first territory row that has the guild among its sides, even if there are
        // several; 0 if there is none. It is looked up once and shared by all members.
        int territory = territories.Rows.FirstOrDefault(row => Territories.SidesOf(territories.Of(row.Meta_id)).Contains(guild.Id))?.Meta_id ?? 0;
        return Guilds.Info(guild).Members.Select(member => new alliance_member_mini_info
        {
            Pc_db_id = member.Player_db_id, Unit_meta_id = member.Unit_meta_id, Level = member.Level, Name = member.Name, Cp = member.Cp,
            Guild_db_id = guild.Id, Territory_meta_id = territory,
            Status = member.Online ? ardo_define.social_status.online : ardo_define.social_status.offline, Last_login_date = member.Last_login_date,
            Twar_pos = member.Player_db_id == guild.Master?.Id ? ardo_define.TwarPosition.Leader : ardo_define.TwarPosition.Soldier,
        });
    }
}
