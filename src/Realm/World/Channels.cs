using ardo_msg_area;
using zone_meta;

namespace Ardo.Realm.World;

/// <summary>The copies of each zone: one is made when the others are crowded, or when somebody wants to be alone.</summary>
sealed class Channels(GameData data, Func<DateTime> now, Action<Action> step, Action<Unit, Unit, int> lay, Action<Unit, Unit> fell)
{
    readonly RollbackDictionary<int, RollbackList<Zone>> m_zones = [];
    const int Closed = 100_000;

    int m_lastUnitId, m_lastClosed;

    /// <summary>Every channel of every zone in which somebody has been.</summary>
    public RollbackList<Zone> All { get; } = [];

    /// <summary>No two units of the realm share a number.</summary>
    public int NextUnitId() => ++m_lastUnitId;

    /// <summary>A copy that belongs to a run, and that nobody comes into by himself.</summary>
    public Zone Open(zone_data row, Runs.Run run)
    {
        // No channel of the zone has such a number.
        Zone zone = new(row, Closed + ++m_lastClosed, data, NextUnitId) { Now = now(), RunStep = step, AttachBuff = lay, Killed = fell, Run = run };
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
            AddChannel(m_zones[id] = zones = [], data.Find<zone_data>(id)!);
        return zones;
    }

    /// <summary>The wished channel if it has room, else the first one that is not crowded, else a new one.</summary>
    public Zone? Choose(int id, long wish)
    {
        RollbackList<Zone> zones = ZonesOf(id);
        Zone? zone = zones.Find(z => z.Channel == wish && z.Avatars.Count < z.Row.Hard_limit_usercount)
            ?? zones.Find(z => z.Avatars.Count < z.Row.Soft_limit_usercount);
        return zone ?? (zones[0].Row.Soft_limit_usercount > 0 ? AddChannel(zones, zones[0].Row) : null);
    }

    Zone AddChannel(RollbackList<Zone> zones, zone_data row)
    {
        Zone zone = new(row, zones.Count + 1, data, NextUnitId) { Now = now(), RunStep = step, AttachBuff = lay, Killed = fell };
        All.Add(zone);
        zones.Add(zone);
        return zone;
    }

    /// <summary>Where else in this zone the player can go on; there is always one in which nobody is.</summary>
    IEnumerable<int> OtherChannels(Player player)
    {
        RollbackList<Zone> zones = ZonesOf(player.Session!.Character!.ZoneId);
        IEnumerable<int> others = zones.Where(z => z != player.Avatar?.Zone).Select(z => z.Channel);
        return zones[0].Row.Soft_limit_usercount > 0 && zones.TrueForAll(z => z.Avatars.Count > 0) ? others.Append(zones.Count + 1) : others;
    }

    /// <summary>Where somebody has last chosen to be: he finds the same people there after a run, a broken line or a new start.</summary>
    public static int ChoiceOf(Character character) => character.Transient<Chosen>().Place is var (zone, channel) && zone == character.ZoneId ? channel : 0;

    /// <summary>The game enters the zone again at once.</summary>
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
