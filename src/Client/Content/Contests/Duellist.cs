using Ardo.World;

namespace Ardo.Content;

/// <summary>Whoever fights other players.</summary>
static class Duellist
{
    public static bool IsPlayer(int unit) => UnitManager.Instance?.IsPc(unit) == true;
}
