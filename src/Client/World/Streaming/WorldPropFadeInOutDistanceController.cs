namespace Ardo.World;

/// <summary>Visible distances for the display levels that a scene can set. They stay valid in the following scenes.</summary>
public sealed class WorldPropFadeInOutDistanceController : AutoSingletonMB<WorldPropFadeInOutDistanceController>
{
    public int[] m_distances = new int[5];

    /// <summary>Whether these distances are meant to be used.</summary>
    public bool m_enable;

    public int GetDistance(WorldPropObject.WorldPropDisplayLevel layerLevel) => m_distances[(int)layerLevel];
}
