using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>The ranks of guilds by season contribution and by guild wars, cached for some seconds.</summary>
sealed class GuildRankings(GameServer server)
{
    static readonly TimeSpan s_holds = TimeSpan.FromSeconds(20);

    Dictionary<long, int> m_seasons = [], m_wars = [];
    DateTime m_next;

    /// <summary>Clears the cached ranks.</summary>
    public void Forget() => m_next = default;

    /// <summary>Returns a guild's two ranks; 0 for a guild that isn't ranked yet.</summary>
    public (int Season, int War) Of(long guild, IEnumerable<GuildInfoMinimal> all)
    {
        if (server.Now >= m_next)
        {
            m_next = server.Now + s_holds;
            m_seasons = Rank(all.Where(one => one.Guild_rank_point > 0), one => one.Guild_rank_point);
            m_wars = Rank(all.Where(one => one.Guildwar_total_count > 0), one => one.Guildwar_ranking_point);
        }
        return (m_seasons.GetValueOrDefault(guild), m_wars.GetValueOrDefault(guild));
    }

    static Dictionary<long, int> Rank(IEnumerable<GuildInfoMinimal> guilds, Func<GuildInfoMinimal, int> points) =>
        guilds.OrderByDescending(points).ThenBy(guild => guild.Db_id).Select((guild, i) => (guild.Db_id, i + 1)).ToDictionary();
}
