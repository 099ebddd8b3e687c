using Ardo.Wire;
using ardo_msg_area;
using spawner_meta;
using zone_meta;

namespace Ardo.Realm.World;

/// <summary>One channel of a zone. Moves its units, and decides which units each client shows.</summary>
public sealed partial class Zone
{
    // Units disappear at a greater distance than they appear, so that a unit at the edge doesn't flicker.
    const double AppearDistance = 60, VanishDistance = 75;

    static readonly TimeSpan s_lookInterval = TimeSpan.FromMilliseconds(250);

    readonly Dictionary<int, Unit> m_units = [];
    readonly List<Avatar> m_avatars = [];
    readonly List<(DateTime Time, Action Action)> m_later = [];

    public Zone(zone_data row, int channel, GameServer server)
    {
        Row = row;
        Channel = channel;
        Server = server;
        Now = server.Now;
        Ground = Data.FindGround(row.Navmesh_name);
        MonsterAI = new(this);
        BossSummon = new(this);
        SpawnInitial();
    }

    public GameServer Server { get; }
    public GameData Data => Server.Data;
    public zone_data Row { get; }
    public int Channel { get; }
    public Ground? Ground { get; }
    public IReadOnlyList<Avatar> Avatars => m_avatars;
    public IEnumerable<Creature> Creatures => m_units.Values.OfType<Creature>();
    public MonsterAI MonsterAI { get; }
    public BossSummon BossSummon { get; }

    /// <summary>The run to which this copy of the zone belongs; null for an open zone.</summary>
    public Runs.Run? Run { get; init; }

    /// <summary>The time of the current tick.</summary>
    public DateTime Now { get; private set; }

    public Unit? Find(int id) => m_units.GetValueOrDefault(id);

    public IEnumerable<Unit> Near(Position position, double distance) => m_units.Values.Where(unit => unit.Position.DistanceTo(position) <= distance);

    public void Enter(Avatar avatar)
    {
        avatar.Position = Beside(avatar.Position);
        m_units.Add(avatar.Id, avatar);
        m_avatars.Add(avatar);
    }

    /// <summary>Returns the position if no other character stands there, otherwise a free position near it.</summary>
    internal Position Beside(Position position, Avatar? who = null)
    {
        const double Room = 0.9;
        const int Tries = 24;
        for (int i = 0; i < Tries; i++)
        {
            (double sin, double cos) = Math.SinCos(i * 2.4);
            double away = 1.2 * Math.Sqrt(i);
            Position near = position with { X = position.X + (sin * away), Z = position.Z + (cos * away) };
            if (!m_avatars.Exists(a => a != who && a.Position.DistanceTo(near) < Room) && (i == 0 || Ground?.IsClear(position, near) != false))
                return near with { Y = Ground?.HeightAt(near.X, near.Z, position.Y) ?? position.Y };
        }
        return position;
    }

    public void Leave(Avatar avatar)
    {
        m_avatars.Remove(avatar);
        ChangePhase(avatar, 0);
        Remove(avatar, RemoveType_e.Fade);
    }

    /// <summary>Sends a message to everybody who sees the unit, and with <paramref name="own"/> also to the unit's own player.</summary>
    public void Broadcast(Unit about, Record message, bool own = false)
    {
        foreach (Avatar avatar in m_avatars)
        {
            if (avatar == about ? own : avatar.VisibleUnits.Contains(about))
                avatar.Player.Send(message);
        }
    }

    /// <summary>
    /// Returns the characters who can hear a speaker. Clients may not show a speaker yet who has just arrived; nearby characters are included nevertheless.
    /// </summary>
    public IEnumerable<Avatar> ListenersOf(Avatar speaker) =>
        m_avatars.Where(a => a.VisibleUnits.Contains(speaker) || (a.IsReady && a.Sees(speaker) && Distance(a, speaker) < AppearDistance));

    /// <summary>Lets a unit walk, and notifies everybody who sees it.</summary>
    public void Walk(Unit unit, Position goal, double speed)
    {
        unit.Goal = goal;
        unit.Speed = speed;
        Broadcast(unit, new sn_zone_move_unit { UnitId = unit.Id, Dest_x = goal.X, Dest_y = goal.Y, Dest_z = goal.Z, Speed = speed * unit.SpeedFactor });
    }

    /// <summary>Ends a unit's movement. Clients let the unit run to its position, or put it there at once if it was pushed.</summary>
    public void Stop(Unit unit, Position position, bool isPushed = false)
    {
        unit.Goal = null;
        unit.Position = position;
        Broadcast(unit, isPushed
            ? new sn_zone_push_back
            {
                UnitId = unit.Id, DestPosition_x = position.X, DestPosition_y = position.Y, DestPosition_z = position.Z, UnitAngle_y = position.Angle,
            }
            : new sn_zone_stop_unit
            {
                UnitId = unit.Id, StopPosition_x = position.X, StopPosition_y = position.Y, StopPosition_z = position.Z, StopAngle_y = position.Angle,
            });
    }

    /// <summary>Changes a unit's health without a hit, and shows the amount to everybody who sees the unit.</summary>
    public void ChangeHealth(Unit unit, int value)
    {
        int hp = Math.Clamp(unit.Hp + value, 0, unit.MaxHp);
        if (hp == unit.Hp)
            return;
        Broadcast(unit, new sn_zone_mod_hp { Instant_id = unit.Id, Hp = hp, Added_value = hp - unit.Hp }, true);
        SetVariables(unit, (SyncVar.UNIT_HP, hp));
    }

    /// <summary>
    /// Changes variables of a unit. They are sent to the unit's own player and to everybody who sees the unit. Private variables, such as currencies, aren't
    /// sent to other players.
    /// </summary>
    public void SetVariables(Unit unit, params (SyncVar Variable, int Value)[] changes)
    {
        foreach ((SyncVar variable, int value) in changes)
            unit.Variables[variable] = value;
        if (unit is Avatar avatar)
        {
            avatar.Player.Send(Update(unit, changes));
            changes = [.. changes.Where(c => PublicVariables.Holds(c.Variable))];
        }
        if (changes.Length > 0)
            Broadcast(unit, Update(unit, changes));
    }

    static sn_zone_update_unit Update(Unit unit, (SyncVar Variable, int Value)[] changes)
    {
        (byte[] mask, byte[] values) = SyncVars.Encode(changes.ToDictionary(c => c.Variable, c => c.Value));
        return new() { Unit_instant_id = unit.Id, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values };
    }

    /// <summary>Runs an action after a while. The action is a transaction of its own, so that other actions aren't affected if it can't be saved.</summary>
    public void After(TimeSpan time, Action action) => m_later.Add((Now + time, action));

    /// <summary>Updates the zone: movement, monsters, respawns, and which units each client shows.</summary>
    public void Tick(DateTime now, double seconds)
    {
        Now = now;
        RunLater(now);
        foreach (Unit unit in m_units.Values)
        {
            if (unit.Goal is { } goal)
            {
                unit.Position = unit.Position.Towards(goal, unit.Speed * unit.SpeedFactor * seconds);
                if (unit.Position.DistanceTo(goal) < 0.01)
                    unit.Goal = null;
            }
            // Monsters do nothing while no player is in the zone.
            if (m_avatars.Count > 0 && unit is Creature { IsMonster: true, IsDead: false } creature)
                MonsterAI.Think(creature, now);
        }
        foreach (Spawner spawner in m_spawners)
        {
            while (spawner.TakeReturn(now))
                Respawn(spawner);
        }
        // Each client is updated at intervals that start with its avatar's arrival. If all clients were updated in the same tick, that tick would delay
        // everybody when there are many players.
        foreach (Avatar avatar in m_avatars)
        {
            if (now < avatar.NextLook)
                continue;
            avatar.NextLook = now + s_lookInterval;
            UpdateVisible(avatar);
        }
    }

    void RunLater(DateTime now)
    {
        for (int i = 0; i < m_later.Count;)
        {
            (DateTime time, Action action) = m_later[i];
            if (time > now)
            {
                i++;
                continue;
            }
            m_later.RemoveAt(i);
            Server.Post(action);
        }
    }

    public void Remove(Unit unit, RemoveType_e how)
    {
        m_units.Remove(unit.Id);
        foreach (Avatar avatar in m_avatars.Where(a => a.VisibleUnits.Remove(unit)))
            avatar.Player.Send(new sn_zone_fade_out { Fade_out_infos = [new() { Fade_out_instant_id = unit.Id, Remove_type = how }] });
    }

    double Distance(Avatar avatar, Unit unit) => unit is Avatar && Run is { ShowsAll: true } ? 0 : unit.Position.DistanceTo(avatar.Position);

    void UpdateVisible(Avatar avatar)
    {
        if (!avatar.IsReady || avatar.Player.IsBot)
            return;
        List<Unit>? appear = null;
        List<fade_out_info>? vanish = null;
        foreach (Unit unit in m_units.Values)
        {
            if (unit == avatar || unit is Avatar { IsReady: false })
                continue;
            double distance = Distance(avatar, unit);
            bool sees = unit != avatar.HiddenNpc && avatar.Sees(unit);
            // A monster that is already dead isn't sent, since clients would show it as alive.
            if (sees && distance < AppearDistance && unit is not Creature { IsMonster: true, IsDead: true } && avatar.VisibleUnits.Add(unit))
                (appear ??= []).Add(unit);
            else if ((!sees || distance > VanishDistance) && avatar.VisibleUnits.Remove(unit))
                (vanish ??= []).Add(new() { Fade_out_instant_id = unit.Id, Remove_type = RemoveType_e.Fade });
        }
        if (appear is not null)
        {
            avatar.Player.Send(new sn_zone_fade_in { Fade_in_units = [.. appear.Select(unit => unit.FadeIn(Now))] });
            // The message with which a unit appears contains neither its equipment nor its title.
            foreach (Avatar other in appear.OfType<Avatar>())
            {
                avatar.Player.Send(EquipmentRequests.Of(other, Data));
                avatar.Player.Send(Progression.Titles.Seen(other));
            }
            // When the monster began to attack, the client may not have known the monster or its target, so it is told now.
            foreach (Creature foe in avatar.VisibleUnits.OfType<Creature>()
                .Where(foe => foe.Enemy is { } enemy && (appear.Contains(foe) || appear.Contains(enemy))))
                avatar.Player.Send(MonsterAI.TargetOf(foe));
        }
        if (vanish is not null)
            avatar.Player.Send(new sn_zone_fade_out { Fade_out_infos = vanish });
    }
}
