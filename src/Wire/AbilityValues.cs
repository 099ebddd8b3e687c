using ability_meta;
using ardo_define;

namespace Ardo.Wire;

/// <summary>Reads the stats of an ability row, for both the client and the realm.</summary>
public static class AbilityValues
{
    /// <summary>Returns the stats with their values, in the order of the row's ten columns. Empty columns are left out.</summary>
    public static IEnumerable<(StatType_e Type, int Value)> Of(ability_data row)
    {
        (StatType_e Type, int Value)[] places =
        [
            (row.AbilityType01, row.Value01), (row.AbilityType02, row.Value02), (row.AbilityType03, row.Value03), (row.AbilityType04, row.Value04),
            (row.AbilityType05, row.Value05),
            (row.AbilityType06, row.Value06), (row.AbilityType07, row.Value07), (row.AbilityType08, row.Value08), (row.AbilityType09, row.Value09),
            (row.AbilityType10, row.Value10),
        ];
        return places.Where(place => place.Type != 0);
    }
}
