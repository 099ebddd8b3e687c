using unit_meta;

namespace Ardo.Realm.World;

/// <summary>A monster, NPC or thing that a spawner has put into a zone.</summary>
public sealed class Creature(int id, unit_data row, Place place, Spawner home) : Unit(id, row, place)
{
    public Spawner Home { get; } = home;

    /// <summary>When it makes up its mind again.</summary>
    public DateTime NextThought { get; set; }

    /// <summary>Whom it fights.</summary>
    public Avatar? Enemy { get; set; }

    /// <summary>Turns against somebody, at once, unless it already fights.</summary>
    public void Provoke(Avatar by)
    {
        if (Enemy is not null)
            return;
        Enemy = by;
        NextThought = default;
    }

    public DateTime NextAttack { get; set; }

    public bool Roams => Row.UnitType is UnitType_e.Monster or UnitType_e.Boss;

    public override long TeamId => Roams ? HostileTo(UnitType_e.Pc, UnitType_e.Bot, UnitType_e.WithNpc) : 0;
}
