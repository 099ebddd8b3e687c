using Ardo.Companions;
using Ardo.Items;
using Ardo.World;
using ardo_define;

namespace Ardo.Vehicles;

/// <summary>Turns the stats of vehicles into lines for lists. The table of vehicle options has names of its own for some stats.</summary>
public static class VehicleStatLines
{
    public static IEnumerable<StatLine> Of(Dictionary<StatType_e, int> own, Dictionary<StatType_e, int>? against = null) =>
        AbilityStatLines.Of(own, against).Select(static line => line with
        {
            Name = VehicleManager.GetVehicleOptionName(line.Type),
        });
}
