using Ardo.Wire;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>A monster, NPC or object that a spawner has put into a zone.</summary>
public sealed class Creature : Unit
{
    public Creature(int id, unit_data row, Position position, Spawner home) : base(id, row, position, true)
    {
        Spawner = home;
        if (Roams)
            Variables[SyncVar.CREATURE_SHIELD_GAUGE] = row.Guard_gauge;
    }

    public Spawner Spawner { get; }

    /// <summary>Stats that replace those of the unit's row; null to use the row's.</summary>
    public abilitygroup_meta.abilitygroup_data? Strength { get; set; }

    /// <summary>ID of the character who has summoned the creature; 0 if nobody has.</summary>
    public long SummonerId { get; set; }

    /// <summary>When the creature's AI next decides what to do.</summary>
    public DateTime NextThought { get; set; }

    /// <summary>
    /// The unit that has defeated the creature, so that it will destroy itself; null for none. From then on nothing else can kill the creature.
    /// </summary>
    public Unit? SelfDestructCause { get; private set; }

    /// <summary>Whether the creature's self-destruction has begun.</summary>
    public bool IsSelfDestructing { get; set; }

    /// <summary>The character that the creature is fighting; null for none.</summary>
    public Avatar? Enemy { get; set; }

    /// <summary>Whether the creature has given up the fight and is returning to its spawn point.</summary>
    public bool GoesHome { get; set; }

    /// <summary>When the creature gives up an enemy who has died or is too far away; null while it can fight.</summary>
    public DateTime? TurnsBack { get; set; }

    /// <summary>Whether the creature has announced that it will give up the fight.</summary>
    public bool HasWarned { get; set; }

    /// <summary>The time up to which the creature's health recovery has been calculated.</summary>
    public DateTime Mended { get; set; }

    /// <summary>Damage taken since the creature last had full health, by the attackers' character IDs.</summary>
    public Dictionary<long, long> Wounds { get; } = [];

    /// <summary>The skill that the creature will use next; null if it hasn't chosen one.</summary>
    public skill_data? NextSkill { get; set; }

    public DateTime NextAttack { get; set; }

    /// <summary>Type of the skill that the creature is using until <see cref="NextThought"/>.</summary>
    public SkillType_e Strikes { get; set; }

    /// <summary>ID of the creature's current skill, until its hit has happened; 0 for none.</summary>
    public int Skill { get; private set; }

    /// <summary>Until when the creature takes more damage, because its last attack has hit nobody.</summary>
    public DateTime OpenUntil { get; private set; }

    /// <summary>Whether the creature has staggered since its last attack. Then normal attacks don't make it stagger again before its next attack.</summary>
    public bool IsSteady { get; private set; }

    /// <summary>Number of attacks that the creature has started. An interrupted attack is recognised by its old number, and does no damage.</summary>
    public int Blow { get; private set; }

    public bool Roams => Row.UnitType is UnitType_e.Monster or UnitType_e.Boss;

    public override long TeamId => Roams ? HostileTo(UnitType_e.Pc, UnitType_e.Bot, UnitType_e.WithNpc) | Side : Side;

    public int Shield
    {
        get => Variables.GetValueOrDefault(SyncVar.CREATURE_SHIELD_GAUGE);
        set => Variables[SyncVar.CREATURE_SHIELD_GAUGE] = Math.Max(0, value);
    }

    public int BeginBlow(SkillType_e kind, int skill)
    {
        Strikes = kind;
        Skill = skill;
        IsSteady = false;
        return ++Blow;
    }

    /// <summary>Ends the creature's attack. If the attack has hit nobody, the creature takes more damage until it can act again.</summary>
    public void EndBlow(bool met)
    {
        Skill = 0;
        OpenUntil = met ? default : NextThought;
    }

    /// <summary>Starts the self-destruction of a creature that would otherwise have died.</summary>
    public void SelfDestruct(Unit by, DateTime now)
    {
        if (SelfDestructCause is not null)
            return;
        SelfDestructCause = by;
        Stagger(now);
    }

    public StaggerState FootingAt(DateTime now) =>
        new(Row.Scale, now < NextThought ? Strikes : SkillType_e._BEGIN) { IsShocked = Variables.GetValueOrDefault(SyncVar.UNIT_STATE_SHOCK) > 0 };

    /// <summary>Makes the creature stagger for a while, which interrupts its attack.</summary>
    public void Stagger(DateTime until)
    {
        if (IsSelfDestructing)
            return;
        Blow++;
        Skill = 0;
        Strikes = SkillType_e._BEGIN;
        NextThought = until > StunnedUntil ? until : StunnedUntil;
        IsSteady = true;
        Goal = null;
    }
}
