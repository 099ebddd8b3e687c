using unit_meta;

namespace Ardo.Wire;

/// <summary>The people of the coast. No player is called like one of them: one would take the one for the other.</summary>
public static class NpcNames
{
    /// <summary>What they are called, whatever the capitals.</summary>
    public static HashSet<string> NamesOf(IEnumerable<unit_data> units, Func<unit_data, string?> nameOf) =>
        units.Where(unit => unit.UnitType == UnitType_e.Npc).Select(nameOf).OfType<string>().ToHashSet(StringComparer.OrdinalIgnoreCase);
}
