using Ardo.World;

namespace Ardo.Content;

/// <summary>Helper functions for units in fights between players.</summary>
static class PvpUnits
{
    public static bool IsPlayer(int unit) => UnitManager.Instance?.IsPc(unit) == true;
}
