using Ardo.Wire;
using activate_meta;
using Ardo.Realm.Bots;
using Ardo.Realm.Vehicles;
using ardo_msg_minigame;
using vehicle_meta;
using zone_meta;
using trigger_data = trigger_meta.trigger_data;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// A race on vehicles over one lap. The realm tracks each racer's distance along the track, so that nobody finishes without a full lap or moves faster than the
/// vehicle allows.
/// </summary>
sealed partial class Race : MiniGame
{
    const int NoPlace = 9;

    /// <summary>
    /// How far outside a trigger's radius a racer can reach it, since the client may be ahead of the last position that the server has received: Reach0 metres,
    /// plus the distance that the racer covers in ReachSeconds.
    /// </summary>
    const double Reach0 = 2, ReachSeconds = 0.6;

    /// <summary>
    /// Tolerance: how much faster than the server's clock a client's clock may run. MostAllowed: how many metres a racer may catch up after a pause.
    /// </summary>
    const double Tolerance = 1.08, MostAllowed = 16;

    static readonly TimeSpan s_back = TimeSpan.FromSeconds(5), s_look = TimeSpan.FromMilliseconds(250), s_breath = TimeSpan.FromSeconds(2.5);

    readonly RollbackList<Racer> m_racers = [];
    readonly IReadOnlyDictionary<int, Spot> m_spots;
    readonly RaceTrack m_track;
    readonly GameConstants.Racing m_rules;
    DateTime m_last, m_nextLook, m_ends = DateTime.MaxValue;

    public Race(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
        : base(server, zone, people, neighbours)
    {
        m_rules = server.Data.Config.minigame.racing;
        m_track = new(m_rules.track);
        m_spots = server.Data.Rows<trigger_data>().Values.Where(row => row.Zone_meta_id == zone.Meta_id)
            .ToDictionary(row => row.Meta_id,
                row => new Spot(row, server.Data.ActivationOf(row)?.Active_type ?? ActiveType_e.race_item));
    }

    public RaceTrack Track => m_track;

    protected override IEnumerable<MiniGamePlayer> Ranking =>
        Racers.OrderBy(racer => racer.Time ?? TimeSpan.MaxValue).ThenByDescending(racer => racer.Distance).Select(racer => racer.Entrant);

    IEnumerable<Racer> Racers => m_racers.Where(racer => Entrants.Contains(racer.Entrant));

    internal Racer? RacerOf(Unit? unit) => m_racers.Find(racer => racer.Entrant.Avatar == unit);

    protected override IBotAI CreateAI(MiniGamePlayer neighbour) => new RaceAI(this);

    protected override int PlaceOf(MiniGamePlayer miniGamePlayer, int place) => m_racers.Find(racer => racer.Entrant == miniGamePlayer)?.Time is null ? NoPlace
        : place;

    /// <summary>Puts everybody on a vehicle: players on their active one, bots on one of the first three.</summary>
    protected override void Equip(MiniGamePlayer miniGamePlayer)
    {
        Avatar avatar = miniGamePlayer.Avatar!;
        vehicle_data[] stable = [.. Server.Data.Rows<vehicle_data>().Values.OrderBy(row => row.Meta_id)];
        vehicle_data? mount = miniGamePlayer.Bot is not null ? stable[miniGamePlayer.Number % Math.Min(3, stable.Length)]
            : VehicleGrowth.RowOf(VehicleGrowth.PresentOf(miniGamePlayer.Character, Server.Data), Server.Data) ?? stable.FirstOrDefault();
        if (mount is null)
            return;
        avatar.Variables[SyncVar.PC_VEHICLE_META_ID] = mount.Meta_id;
        // All vehicles have the same speed in a race, so that the riders' skill decides.
        avatar.Speed = avatar.Row.Run_speed * stable[0].MoveSpeed / 100.0 * (avatar.Bonuses?.FactorOf(StatType_e.VehicleMoveSpeed_Rate) ?? 1);
        Racer racer = m_racers.Find(one => one.Entrant == miniGamePlayer) ?? new(miniGamePlayer) { Gauge = m_rules.boost.default_size };
        if (!m_racers.Contains(racer))
            m_racers.Add(racer);
        (racer.Believed, racer.Allowed) = (avatar.Position, MostAllowed);
        avatar.Variables[SyncVar.PC_RACING_BOOST_STATUS] = (int)racer.Boost;
    }

    /// <summary>
    /// Sends a player who has reconnected the held item, or that the race is finished. Also sent without an item: if the answer to its last use was lost, the
    /// client still shows that item, and can't pick up another one.
    /// </summary>
    protected override void OnArrived(Avatar avatar)
    {
        base.OnArrived(avatar);
        if (Step == Event_Zone_Step_e.Started && RacerOf(avatar) is { } racer)
            avatar.Player.Send(new sa_minigame_racing_enter_trigger { Finish = racer.Time is not null, Item_meta_id = racer.Time is null ? racer.Item : 0 });
    }

    /// <summary>
    /// Also sends the remaining time. It is sent after the game's step, because the client resets the displayed time when it receives the step.
    /// </summary>
    protected override void Tell(IEnumerable<Avatar> whom)
    {
        Avatar[] all = [.. whom];
        base.Tell(all);
        if (Step != Event_Zone_Step_e.Started || m_ends == DateTime.MaxValue)
            return;
        foreach (Avatar avatar in all)
            avatar.Player.Send(new sn_minigame_racing_count_down { Countdown = (int)(m_ends - Now).TotalMilliseconds });
    }

    /// <summary>Bots start in front, so that players have a free view.</summary>
    protected override Position StartOf(int number) => base.StartOf(Row.Match_player_count - 1 - number);

    protected override void Begin() => m_last = Now;

    protected override void OnTick()
    {
        base.OnTick();
        double seconds = (Now - m_last).TotalSeconds;
        m_last = Now;
        foreach (Racer racer in Racers.Where(racer => racer.Entrant.IsHere).ToArray())
        {
            if (racer.Entrant.Bot is null)
                Watch(racer, seconds);
            Position position = racer.Entrant.Avatar!.Position;
            racer.Distance = m_track.Follow(racer.Distance, position.X, position.Y, position.Z);
            Fill(racer, seconds);
        }
        TripOverGeese();
        if (Now >= m_nextLook)
        {
            m_nextLook = Now + s_look;
            Broadcast(new sn_minigame_racing_pos { Infos = [.. Racers.Where(racer => racer.Entrant.IsKnown).Select(About)] });
        }
        if (Now >= m_ends)
            End();
    }

    static minigame_member_info About(Racer racer)
    {
        Position position = racer.Entrant.Avatar!.Position;
        return new()
        {
            Unit_id = racer.Entrant.UnitId, Unit_meta_id = racer.Entrant.Avatar.Row.Meta_id,
            Pos = new() { X = position.X, Y = position.Y, Z = position.Z, _angle = position.Angle },
        };
    }

    /// <summary>Moves a racer back who has moved faster than possible.</summary>
    void Watch(Racer racer, double seconds)
    {
        Avatar avatar = racer.Entrant.Avatar!;
        racer.Allowed = Math.Min(MostAllowed, racer.Allowed + (avatar.Speed * Math.Max(1, avatar.SpeedFactor) * seconds * Tolerance));
        double way = racer.Believed.DistanceTo(avatar.Position);
        if (way > racer.Allowed)
        {
            avatar.Warp(racer.Believed);
            return;
        }
        (racer.Allowed, racer.Believed) = (racer.Allowed - way, avatar.Position);
    }

    /// <summary>
    /// Handles a racer who reaches a trigger of the track. Returns the answer; null if the racer isn't near the trigger or the trigger is in its cool-down.
    /// </summary>
    internal sa_minigame_racing_enter_trigger? Reach(Avatar avatar, int id)
    {
        if (Step != Event_Zone_Step_e.Started || RacerOf(avatar) is not { Time: null } racer || !m_spots.TryGetValue(id, out Spot? spot))
            return null;
        double reach = spot.Row.Radius + Reach0 + (avatar.Speed * avatar.SpeedFactor * ReachSeconds);
        if (avatar.Position.DistanceTo(new(spot.Row.X, spot.Row.Y, spot.Row.Z)) > reach)
            return null;
        if (spot.Kind == ActiveType_e.race_complete)
            return racer.Distance >= m_track.Length - reach ? Arrive(racer) : null;
        if (Now < spot.BackAt || (spot.Kind != ActiveType_e.race_gaugeup && racer.Item != 0))
            return null;
        spot.BackAt = Now + s_back;
        // Sent after the answer, since the client waits for the answer first.
        Zone.After(TimeSpan.Zero,
            () => Broadcast(new sn_minigame_racing_trigger_cooltime { Trigger_meta_id = id, Cooltime = (int)s_back.TotalMilliseconds, Usable = true }));
        if (spot.Kind == ActiveType_e.race_gaugeup)
        {
            racer.Gauge += m_rules.boost.gaugeup_size;
            return new() { Gaugeup = true };
        }
        return new() { Item_meta_id = racer.Item = Draw(racer) };
    }

    /// <summary>Returns the unit ID of the next racer ahead; 0 for the first racer.</summary>
    internal int NextAhead(Racer racer) => Ahead(racer)?.Entrant.UnitId ?? 0;

    Racer? Ahead(Racer racer) => Racers.Where(other => other.Distance > racer.Distance && other.Time is null).MinBy(other => other.Distance);

    /// <summary>Activates the triggers that a bot touches, since a bot has no client that would report them.</summary>
    internal void Touch(Avatar avatar)
    {
        foreach (Spot spot in m_spots.Values)
        {
            if (avatar.Position.DistanceTo(new(spot.Row.X, spot.Row.Y, spot.Row.Z)) <= spot.Row.Radius)
                Reach(avatar, spot.Row.Meta_id);
        }
    }

    sa_minigame_racing_enter_trigger Arrive(Racer racer)
    {
        racer.Time = Passed;
        racer.Entrant.Points = (int)Passed.TotalMilliseconds;
        // Sends the ranking before the final countdown, so that the clients can name the winner.
        TellRanks();
        if (m_ends == DateTime.MaxValue)
        {
            m_ends = Now.AddMilliseconds(m_rules.complete_count_down);
            Broadcast(new sn_minigame_racing_count_down { Countdown = m_rules.complete_count_down });
        }
        EndWhenAllAreIn();
        return new() { Finish = true };
    }

    protected override bool IsFinished(Character character) => m_racers.Find(racer => racer.Entrant.Character == character)?.Time is not null;

    /// <summary>Also ends the race if all other players have finished already.</summary>
    protected override void OnLeft(Character character)
    {
        base.OnLeft(character);
        if (m_ends != DateTime.MaxValue)
            EndWhenAllAreIn();
    }

    /// <summary>Ends the race when all players have finished, without waiting for bots.</summary>
    void EndWhenAllAreIn()
    {
        if (Racers.All(racer => racer.Time is not null || racer.Entrant.Bot is not null))
            m_ends = Now + s_breath;
    }

    /// <summary>Estimates the finishing times of the bots that are still racing.</summary>
    protected override void Finish()
    {
        foreach (Racer racer in Racers.Where(racer => racer.Time is null && racer.Entrant.Bot is not null && racer.Distance > 0))
        {
            TimeSpan time = Played + TimeSpan.FromSeconds((m_track.Length - racer.Distance) / Math.Max(1, racer.Entrant.Avatar!.Speed));
            if (time > TimeOf(Event_Zone_Step_e.Started))
                continue;
            racer.Time = time;
            racer.Entrant.Points = (int)time.TotalMilliseconds;
        }
        base.Finish();
    }

    /// <summary>A trigger on the track: an item, a boost or the finish.</summary>
    sealed class Spot(trigger_data row, ActiveType_e kind)
    {
        public trigger_data Row => row;
        public ActiveType_e Kind => kind;
        public DateTime BackAt { get; set; }
    }
}
