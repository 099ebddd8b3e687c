using abilitygroup_meta;
using Ardo.Wire;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>A monster, NPC or object that a spawner has put into a zone.</summary>
public sealed class Creature : Unit
{
    public Creature(int id, Spawner home, Zone zone, Position position) : base(id, home.Unit, zone, position, true)
    {
        Spawner = home;
        if (IsMonster)
            Variables[SyncVar.CREATURE_SHIELD_GAUGE] = Row.Guard_gauge;
    }

    public Spawner Spawner { get; }

    public override abilitygroup_data CombatStats
    {
        get => field ?? Zone.Data.Find<abilitygroup_data>(Row.Abilitygroup_meta_id) ?? new();
        set;
    }

    /// <summary>ID of the character who has summoned the creature as a boss; 0 for all other creatures.</summary>
    public long SummonerId { get; set; }

    /// <summary>When the creature's AI next decides what to do.</summary>
    public DateTime NextThought { get; set; }

    /// <summary>
    /// The unit that has defeated the creature, if the creature will destroy itself instead of dying; otherwise null. From then on nothing else can kill the
    /// creature.
    /// </summary>
    public Unit? SelfDestructCause { get; private set; }

    /// <summary>Whether the creature's self-destruction has begun.</summary>
    public bool IsSelfDestructing { get; set; }

    /// <summary>The character that the creature is fighting; null for none.</summary>
    public Avatar? Enemy { get; set; }

    /// <summary>Whether the creature has given up the fight and is returning to its spawn point.</summary>
    public bool IsReturning { get; set; }

    /// <summary>When the creature gives up the fight, because its enemy has died or is too far away; null while it can fight.</summary>
    public DateTime? TurnsBack { get; set; }

    /// <summary>Whether the creature has announced that it will give up the fight.</summary>
    public bool HasWarned { get; set; }

    /// <summary>The time up to which the creature's health recovery has been calculated.</summary>
    public DateTime Mended { get; set; }

    /// <summary>Damage taken since the creature last had full health, by the attackers' character IDs.</summary>
    public Dictionary<long, long> DamageBy { get; } = [];

    /// <summary>The skill that the creature will use next; null if it hasn't chosen one.</summary>
    public skill_data? NextSkill { get; set; }

    public DateTime NextAttack { get; set; }

    /// <summary>Whether the creature has already turned to its enemy for the next attack.</summary>
    public bool HasTurned { get; set; }

    /// <summary>Type of the skill that the creature is using until <see cref="NextThought"/>.</summary>
    public SkillType_e AttackType { get; set; }

    /// <summary>ID of the creature's current skill, until its hit has happened; 0 for none.</summary>
    public int Skill { get; private set; }

    /// <summary>Until when the creature takes more damage, because its last attack has hit nobody.</summary>
    public DateTime VulnerableUntil { get; private set; }

    /// <summary>
    /// Whether the creature has staggered since its last attack. If it has, normal attacks don't make it stagger again until it has attacked.
    /// </summary>
    public bool IsSteady { get; private set; }

    /// <summary>
    /// Number of attacks that the creature has started. When an attack is interrupted, the number changes; the old attack then does no damage.
    /// </summary>
    public int AttackNumber { get; private set; }

    public bool IsMonster => Row.UnitType is UnitType_e.Monster or UnitType_e.Boss;

    public override long TeamId => IsMonster ? HostileTo(UnitType_e.Pc, UnitType_e.Bot, UnitType_e.WithNpc) | Side : Side;

    public int Shield
    {
        get => Variables.GetValueOrDefault(SyncVar.CREATURE_SHIELD_GAUGE);
        set => Variables[SyncVar.CREATURE_SHIELD_GAUGE] = Math.Max(0, value);
    }

    public int BeginAttack(SkillType_e kind, int skill)
    {
        AttackType = kind;
        Skill = skill;
        IsSteady = false;
        return ++AttackNumber;
    }

    /// <summary>Ends the creature's attack. If the attack has missed everybody, the creature takes more damage until it can act again.</summary>
    public void EndAttack(bool met)
    {
        Skill = 0;
        VulnerableUntil = met ? default : NextThought;
    }

    /// <summary>Starts the self-destruction of a creature that a hit would have killed.</summary>
    public void SelfDestruct(Unit by, DateTime now)
    {
        if (SelfDestructCause is not null)
            return;
        SelfDestructCause = by;
        Stagger(now);
    }

    public StaggerState StaggerStateAt(DateTime now) =>
        new(Row.Scale, now < NextThought ? AttackType : SkillType_e._BEGIN) { IsShocked = Variables.GetValueOrDefault(SyncVar.UNIT_STATE_SHOCK) > 0 };

    /// <summary>Makes the creature stagger for a while, which interrupts its attack.</summary>
    public void Stagger(DateTime until)
    {
        if (IsSelfDestructing)
            return;
        AttackNumber++;
        Skill = 0;
        AttackType = SkillType_e._BEGIN;
        NextThought = until > StunnedUntil ? until : StunnedUntil;
        IsSteady = true;
        Goal = null;
    }
}
