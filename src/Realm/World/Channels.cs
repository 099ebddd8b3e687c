using ardo_msg_area;
using zone_meta;

namespace Ardo.Realm.World;

/// <summary>
/// The channels of each zone. A channel is a copy of its zone. A new channel is opened when all others are crowded, or when a player wants to be alone.
/// </summary>
sealed class Channels(GameServer server)
{
    readonly RollbackDictionary<int, RollbackList<Zone>> m_zones = [];
    const int Closed = 100_000;

    int m_lastClosed;

    /// <summary>All channels of all zones that anybody has entered, and the zones of runs.</summary>
    public RollbackList<Zone> All { get; } = [];

    /// <summary>Opens a private copy of a zone for a run. Players can't choose it as a channel.</summary>
    public Zone Open(zone_data row, Runs.Run run)
    {
        // Channel numbers of runs are far above those of normal channels.
        Zone zone = new(row, Closed + ++m_lastClosed, server) { Run = run };
        All.Add(zone);
        return zone;
    }

    public void Close(Zone zone) => All.Remove(zone);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_local_channel_list>((player, _) =>
            player.Send(new sa_local_channel_list { Channels = [.. OtherChannels(player)] }));
        handlers.On<cq_local_channel_enter>(ChangeChannel);
    }

    RollbackList<Zone> ZonesOf(int id)
    {
        if (!m_zones.TryGetValue(id, out RollbackList<Zone>? zones))
            AddChannel(m_zones[id] = zones = [], server.Data.Find<zone_data>(id)!);
        return zones;
    }

    /// <summary>
    /// Returns the requested channel if it has room, otherwise the first channel that isn't crowded, otherwise a new one. Null if the zone allows no more
    /// channels.
    /// </summary>
    public Zone? Choose(int id, long wish)
    {
        RollbackList<Zone> zones = ZonesOf(id);
        Zone? zone = zones.Find(z => z.Channel == wish && z.Avatars.Count < z.Row.Hard_limit_usercount)
            ?? zones.Find(z => z.Avatars.Count < z.Row.Soft_limit_usercount);
        return zone ?? (zones[0].Row.Soft_limit_usercount > 0 ? AddChannel(zones, zones[0].Row) : null);
    }

    Zone AddChannel(RollbackList<Zone> zones, zone_data row)
    {
        Zone zone = new(row, zones.Count + 1, server);
        All.Add(zone);
        zones.Add(zone);
        return zone;
    }

    /// <summary>Returns the other channels of the zone that the player can choose. One of them is always empty.</summary>
    IEnumerable<int> OtherChannels(Player player)
    {
        RollbackList<Zone> zones = ZonesOf(player.Session!.Character!.ZoneId);
        IEnumerable<int> others = zones.Where(z => z != player.Avatar?.Zone).Select(z => z.Channel);
        return zones[0].Row.Soft_limit_usercount > 0 && zones.TrueForAll(z => z.Avatars.Count > 0) ? others.Append(zones.Count + 1) : others;
    }

    /// <summary>
    /// Returns the channel that the player has last chosen in this zone; 0 for none. The character returns to it after a run or a reconnect, and meets the same
    /// players again.
    /// </summary>
    public static int ChoiceOf(Character character) => character.Transient<Chosen>().Place is var (zone, channel) && zone == character.ZoneId ? channel : 0;

    /// <summary>Changes the player's channel. The client then enters the zone again.</summary>
    void ChangeChannel(Player player, cq_local_channel_enter request)
    {
        RollbackList<Zone> zones = ZonesOf(player.Session!.Character!.ZoneId);
        Zone? zone = !OtherChannels(player).Contains(request.Dest) ? null : zones.Find(z => z.Channel == request.Dest) ?? AddChannel(zones, zones[0].Row);
        if (zone is null || zone.Avatars.Count >= zone.Row.Hard_limit_usercount)
        {
            player.Refuse<sa_local_channel_enter>(ResultCode_e.LOCAL_CHANNEL_ENTER);
            return;
        }
        player.Session.Channel = request.Dest;
        player.Session.Character!.Transient<Chosen>().Place = (player.Session.Character.ZoneId, request.Dest);
        player.Send(new sa_local_channel_enter());
    }

    sealed class Chosen
    {
        public (int Zone, int Channel) Place { get; set; }
    }
}
