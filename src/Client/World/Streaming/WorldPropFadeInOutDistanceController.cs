namespace Ardo.World;

/// <summary>Distances for the display levels that content may set, kept from scene to scene.</summary>
public sealed class WorldPropFadeInOutDistanceController : AutoSingletonMB<WorldPropFadeInOutDistanceController>
{
    public int[] m_distances = new int[5];

    /// <summary>Content means them to count.</summary>
    public bool m_enable;

    public int GetDistance(WorldPropObject.WorldPropDisplayLevel layerLevel) => m_distances[(int)layerLevel];
}
