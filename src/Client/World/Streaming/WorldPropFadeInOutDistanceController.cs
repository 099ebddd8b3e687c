namespace Ardo.World;

/// <summary>
/// Visible distances for the display levels, which a scene can set. They have no effect: <see cref="MapObjectInfo.GetDistance"/> doesn't use them.
/// </summary>
public sealed class WorldPropFadeInOutDistanceController : AutoSingletonMB<WorldPropFadeInOutDistanceController>
{
    public int[] m_distances = new int[5];

    /// <summary>Whether these distances are meant to be used.</summary>
    public bool m_enable;

    public int GetDistance(WorldPropObject.WorldPropDisplayLevel layerLevel) => m_distances[(int)layerLevel];
}
