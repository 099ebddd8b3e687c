using unit_meta;

namespace Ardo.Wire;

/// <summary>The names of the NPCs. Players can't use these names for their characters, so that nobody mistakes a player for an NPC.</summary>
public static class NpcNames
{
    /// <summary>Returns the names of all NPCs in a set that ignores case.</summary>
    public static HashSet<string> NamesOf(IEnumerable<unit_data> units, Func<unit_data, string?> nameOf) =>
        units.Where(unit => unit.UnitType == UnitType_e.Npc).Select(nameOf).OfType<string>().ToHashSet(StringComparer.OrdinalIgnoreCase);
}
