using abilitygroup_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>Spawns the units of one place in a zone, and replaces them after their death.</summary>
public sealed class Spawner(spawner_data row, unit_data unit, int maxHp)
{
    // No place needs nearly as many units. The limit prevents an error in the tables from filling the zone.
    const int MaxUnits = 50;

    public spawner_data Row { get; } = row;
    public unit_data Unit { get; } = unit;
    public int MaxHp { get; } = maxHp;

    public int Count => Math.Clamp(Row.Unit_count, 1, MaxUnits);

    /// <summary>When the next units respawn.</summary>
    public List<DateTime> Returns { get; } = [];

    public Position Centre => new(Row.X, Row.Y, Row.Z, Row.Angle);

    /// <summary>Creates the spawner of a row; null if the row names no known unit.</summary>
    public static Spawner? Of(spawner_data? row, GameData data) =>
        data.Find<unit_data>(row?.Unit_meta_id ?? 0) is { } unit
            ? new(row!, unit, (data.Find<abilitygroup_data>(unit.Abilitygroup_meta_id) ?? new()).Maxhp) : null;

    /// <summary>Lets all dead units respawn at this time at the latest.</summary>
    public void Hasten(DateTime latest)
    {
        for (int i = 0; i < Returns.Count; i++)
            Returns[i] = Returns[i] < latest ? Returns[i] : latest;
    }

    /// <summary>Returns true if a unit has to respawn now, and removes its date.</summary>
    public bool TakeReturn(DateTime now)
    {
        for (int i = 0; i < Returns.Count; i++)
        {
            if (Returns[i] > now)
                continue;
            Returns.RemoveAt(i);
            return true;
        }
        return false;
    }

    /// <summary>
    /// Returns the position for the unit with this index. If the table has none, a single unit stands in the centre, and several stand at random within the
    /// radius. The index −1 always gives a random position.
    /// </summary>
    public Position Choose(int n, Ground? ground, Random random)
    {
        if (Row.Spawn_positions is { } places && n < places.Count)
            return Position.Of(places[n]);
        return Row.Radius > 0 && Count > 1 || n < 0 ? Near(ground, random) : Centre;
    }

    public Position Near(Ground? ground, Random random)
    {
        for (int attempt = 0; attempt < 10; attempt++)
        {
            double angle = random.NextDouble() * 2 * Math.PI, distance = Math.Sqrt(random.NextDouble()) * Math.Max(1, Row.Radius);
            Position position = new(Row.X + (Math.Sin(angle) * distance), Row.Y, Row.Z + (Math.Cos(angle) * distance), random.Next(360));
            if (ground is null)
                return position;
            if (ground.HeightAt(position.X, position.Z, position.Y) is { } height)
                return position with { Y = height };
        }
        return Centre;
    }
}
