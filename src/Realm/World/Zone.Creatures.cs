using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_skill;
using gimmick_meta;
using spawner_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Realm.World;

// How creatures spawn and die.
public sealed partial class Zone
{
    static readonly TimeSpan s_corpseTime = TimeSpan.FromSeconds(5), s_greatCorpseTime = TimeSpan.FromMinutes(2), s_slowCorpseTime = TimeSpan.FromSeconds(6),
        s_soon = TimeSpan.FromSeconds(45);

    /// <summary>How long a monster that respawns stands still, because clients show how it rises.</summary>
    static readonly TimeSpan s_rises = TimeSpan.FromSeconds(2);

    readonly List<Spawner> m_spawners = [];

    /// <summary>Whether a monster is attacking this character.</summary>
    public bool IsHunted(Avatar avatar) => Creatures.Any(creature => creature.Enemy == avatar && !creature.IsDead);

    /// <summary>Handles the death of a creature, and schedules its respawn.</summary>
    public void Kill(Creature creature)
    {
        creature.Goal = null;
        // A dead boss stays longer, so that its last words can be shown. In a run, where everybody has to wait for it, it stays only until clients have shown
        // its fall in slow motion.
        After(creature.Row.UnitType != UnitType_e.Boss ? s_corpseTime : Run is null ? s_greatCorpseTime : s_slowCorpseTime,
            () => Remove(creature, RemoveType_e.Fade));
        if (creature.Spawner.Row.Respawn)
        {
            spawner_data place = creature.Spawner.Row;
            int seconds = Server.Random.Next(place.Min_respawn, Math.Max(place.Min_respawn, place.Max_respawn) + 1);
            creature.Spawner.Returns.Add(Now + s_corpseTime + TimeSpan.FromSeconds(seconds));
        }
        if (creature.Enemy is not null)
            Broadcast(creature, new sn_skill_target_unit { UnitInstantId = creature.Id });
        Broadcast(creature, new sn_zone_unit_dead { Unit_instant_id = creature.Id });
        BossSummon.End(creature);
        SkillSummons.Dismiss(creature);
    }

    /// <summary>Lets a dead boss respawn within <see cref="s_soon"/>, if it would take longer.</summary>
    public void HastenBoss(int unit)
    {
        foreach (Spawner spawner in m_spawners)
        {
            if (spawner.Unit.Meta_id == unit && spawner.Unit.UnitType == UnitType_e.Boss)
                spawner.Hasten(Now + s_soon);
        }
    }

    static IEnumerable<spawner_data> SpawnersOf(zone_data row, GameData data) =>
        ((List<int>)[row.SpawnerList_meta_id, .. row.SpawnerList_meta_ids ?? []])
            .Select(data.Find<spawnerList_meta.spawnerList_data>)
            .SelectMany(list => list?.Spawners ?? [])
            .Select(s => (s.Call_type, Row: data.Find<spawner_data>(s.Spawner_meta_id)))
            .Where(s => s.Row is not null && (s.Row.Use_zone_initialize || s.Call_type == spawnerList_meta.spawner_call_type_e.ZONE))
            .Select(s => s.Row!)
            .Distinct();

    public Creature Spawn(Spawner spawner, int n)
    {
        Creature creature = new(Server.Zones.NextUnitId(), spawner, this, spawner.Choose(n, Ground, Server.Random)) { Speed = spawner.Unit.Walk_speed };
        creature.Variables[SyncVar.UNIT_LEVEL] = Math.Max((short)1, spawner.Unit.Level);
        creature.Variables[SyncVar.UNIT_SPAWN_ANI_TYPE] = (int)spawner.Row.Spawn_ani_type;
        creature.MaxHp = spawner.MaxHp;
        creature.Hp = spawner.MaxHp;
        if (spawner.Unit.UnitType == UnitType_e.Gimmick && Data.Find<gimmick_data>(spawner.Unit.Unit_ex_meta_id) is { } gimmick)
            creature.Variables[SyncVar.GIMMICK_OBJECT_STATE] = (int)gimmick.Default_state;
        m_units.Add(creature.Id, creature);
        return creature;
    }

    /// <summary>Replaces a unit that has died. Players nearby see a monster rise; those who arrive later don't.</summary>
    void Respawn(Spawner spawner)
    {
        Creature creature = Spawn(spawner, -1);
        if (!creature.IsMonster)
            return;
        creature.Variables[SyncVar.UNIT_SPAWN_ANI_TYPE] = (int)SpawnAniType_e.SpawnAni;
        creature.NextThought = Now + s_rises;
        After(s_rises, () => creature.Variables[SyncVar.UNIT_SPAWN_ANI_TYPE] = (int)spawner.Row.Spawn_ani_type);
    }

    /// <summary>Spawns a unit near a position. It doesn't respawn.</summary>
    public Creature SpawnNear(int unit, Position position, double radius)
    {
        spawner_data row = new()
        {
            Unit_meta_id = unit, Unit_count = 1, X = position.X, Y = position.Y, Z = position.Z, Angle = (short)position.Angle, Radius = (float)radius,
        };
        return Spawn(Spawner.Of(row, Data) ?? throw new InvalidDataException($"There is no unit {unit}."), -1);
    }

    /// <summary>
    /// Moves a character into a private phase of the zone, or back into the shared zone. The monsters of its previous private phase are removed.
    /// </summary>
    public void ChangePhase(Avatar avatar, long phase)
    {
        if (avatar.Phase == phase)
            return;
        foreach (Creature creature in Creatures.Where(creature => creature.Phase != 0 && creature.Phase == avatar.Phase).ToArray())
            Remove(creature, RemoveType_e.Fade);
        avatar.Phase = phase;
        // The client removes all units from the screen, so the units in sight have to be sent again.
        avatar.VisibleUnits.Clear();
    }

    /// <summary>Spawns a unit at its usual place, but in a private phase. Returns null if the unit has no place in this zone.</summary>
    public Creature? SpawnInPhase(int unit, long phase)
    {
        if (m_spawners.Find(home => home.Unit.Meta_id == unit) is not { } home)
            return null;
        Creature creature = Spawn(new Spawner(home.Row, home.Unit, home.MaxHp), 0);
        creature.Phase = phase;
        return creature;
    }

    /// <summary>Spawns all units of a spawner list. They don't respawn.</summary>
    public List<Creature> SpawnAll(int list) =>
        [.. (Data.Find<spawnerList_meta.spawnerList_data>(list)?.Spawners
            ?? []).Select(entry => Spawner.Of(Data.Find<spawner_data>(entry.Spawner_meta_id), Data)).OfType<Spawner>()
            .SelectMany(spawner => Enumerable.Range(0, spawner.Row.Unit_count).Select(i => Spawn(spawner, i)))];

    void SpawnInitial()
    {
        m_spawners.AddRange(SpawnersOf(Row, Data).Select(row => Spawner.Of(row, Data)).OfType<Spawner>());
        foreach (Spawner spawner in m_spawners)
        {
            for (int i = 0; i < spawner.Count; i++)
                Spawn(spawner, i);
        }
    }
}
