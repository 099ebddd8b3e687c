using Ardo.World;

namespace Ardo.Content;

/// <summary>Whoever fights other players.</summary>
static class PvpUnits
{
    public static bool IsPlayer(int unit) => UnitManager.Instance?.IsPc(unit) == true;
}
