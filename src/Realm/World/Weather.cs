using ardo_define_guild;
using ardo_msg_area;
using guildwar_meta;
using minigame_meta;
using weather_meta;
using zone_meta;

namespace Ardo.Realm.World;

/// <summary>The weather of all zones. A game day lasts 25 minutes, in which the weathers in the table follow one another.</summary>
public sealed class Weather(GameServer server)
{
    static readonly TimeSpan s_day = TimeSpan.FromMinutes(25);

    readonly DateTime m_dawn = server.Now;
    readonly weather_data[] m_rows = [.. server.Data.Rows<weather_data>().Values.Where(row => row.Weather_probability > 0).OrderBy(row => row.Meta_id)];
    int m_now;

    /// <summary>
    /// Sends the weather. Call this after the answer to each zone entry, since the client forgets the weather then. Where it is always night, the last weather
    /// of the day is sent.
    /// </summary>
    public void Tell(Player player)
    {
        if (m_rows.Length > 0)
            player.Send(new sn_weather_info { Weather_meta_id = IsNightly(player.Avatar?.Zone.Row) ? m_rows[^1].Meta_id : Find() });
    }

    /// <summary>Whether it is always night in the zone: in the prologue, in some mini games, and in the guild war of type HUNT.</summary>
    bool IsNightly(zone_data? zone) => zone?.Prologue == true
        || (zone?.Type == AreaType_e.MiniGame
            && server.Data.Find<minigame_data>(zone.Zone_ex_meta_id)?.Type is minigame_type.funkyfunky or minigame_type.hide_seek)
        || (zone?.Type == AreaType_e.GuildWar && server.Data.Find<guildwar_data>(zone.Zone_ex_meta_id)?.Guild_war_type == GuildWarType_e.HUNT);

    /// <summary>Sends the weather to everybody when it changes.</summary>
    public void Follow()
    {
        if (m_rows.Length == 0 || Find() == m_now)
            return;
        m_now = Find();
        foreach (Player player in server.Players)
        {
            if (player.Avatar is not null)
                Tell(player);
        }
    }

    int Find()
    {
        double share = (server.Now - m_dawn) / s_day % 1 * m_rows.Sum(row => row.Weather_probability);
        return m_rows.First(row => (share -= row.Weather_probability) < 0 || row == m_rows[^1]).Meta_id;
    }
}
