using Ardo.Wire;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>A monster, NPC or thing that a spawner has put into a zone.</summary>
public sealed class Creature : Unit
{
    public Creature(int id, unit_data row, Position position, Spawner home) : base(id, row, position, true)
    {
        Spawner = home;
        if (Roams)
            Variables[SyncVar.CREATURE_SHIELD_GAUGE] = row.Guard_gauge;
    }

    public Spawner Spawner { get; }

    /// <summary>What it bears and deals, if that isn't what its row says.</summary>
    public abilitygroup_meta.abilitygroup_data? Strength { get; set; }

    /// <summary>The character that has called it; 0 for one that came by itself.</summary>
    public long SummonerId { get; set; }

    /// <summary>When it makes up its mind again.</summary>
    public DateTime NextThought { get; set; }

    /// <summary>Who has brought it so far that it destroys itself. From then on nothing else can.</summary>
    public Unit? SelfDestructCause { get; private set; }

    /// <summary>It does so already.</summary>
    public bool IsSelfDestructing { get; set; }

    /// <summary>Whom it fights.</summary>
    public Avatar? Enemy { get; set; }

    /// <summary>It has given up and is on its way home.</summary>
    public bool GoesHome { get; set; }

    /// <summary>When it gives up an enemy that has fallen or run too far; none while it can fight.</summary>
    public DateTime? TurnsBack { get; set; }

    /// <summary>It has said that it will turn back.</summary>
    public bool HasWarned { get; set; }

    /// <summary>Until when its wounds have had time to close.</summary>
    public DateTime Mended { get; set; }

    /// <summary>How much each character has hurt it since it was last whole.</summary>
    public Dictionary<long, long> Wounds { get; } = [];

    /// <summary>The skill that it will strike with next.</summary>
    public skill_data? NextSkill { get; set; }

    public DateTime NextAttack { get; set; }

    /// <summary>The skill that it is in the middle of, until <see cref="NextThought"/>.</summary>
    public SkillType_e Strikes { get; set; }

    /// <summary>The skill whose blow has still to land; 0 for none.</summary>
    public int Skill { get; private set; }

    /// <summary>Until when a blow that met nobody leaves it open.</summary>
    public DateTime OpenUntil { get; private set; }

    /// <summary>It has reeled since its own last blow, and bears plain ones until the next.</summary>
    public bool IsSteady { get; private set; }

    /// <summary>Counts its blows; one that has been broken off never lands.</summary>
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

    /// <summary>The last part of its blow has landed; if none has met anybody, it stands open until it comes to itself.</summary>
    public void EndBlow(bool met)
    {
        Skill = 0;
        OpenUntil = met ? default : NextThought;
    }

    /// <summary>Would have fallen, and goes off instead as soon as it has drawn breath.</summary>
    public void SelfDestruct(Unit by, DateTime now)
    {
        if (SelfDestructCause is not null)
            return;
        SelfDestructCause = by;
        Stagger(now);
    }

    public StaggerState FootingAt(DateTime now) =>
        new(Row.Scale, now < NextThought ? Strikes : SkillType_e._BEGIN) { IsShocked = Variables.GetValueOrDefault(SyncVar.UNIT_STATE_SHOCK) > 0 };

    /// <summary>Loses its feet for a while, and whatever it was about to do.</summary>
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
