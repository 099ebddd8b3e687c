using zone_meta;

namespace Ardo.World;

/// <summary>Converts positions in a zone to positions on its map, whose centre is 0, 0, and back.</summary>
public readonly record struct MapProjection
{
    readonly Vector2 m_vBegin, m_vEnd, m_vSizeRate, m_vMapScale;

    public MapProjection(Vector2 vBegin, Vector2 vEnd, Vector2 vMapScale) =>
        (m_vBegin, m_vEnd, m_vSizeRate, m_vMapScale) = (vBegin, vEnd, Vector2.One / Vector2.Abs(vEnd - vBegin), vMapScale);

    /// <summary>Canvas units per metre.</summary>
    public Vector2 Rate => m_vMapScale * m_vSizeRate;

    /// <summary>Size of the whole map in canvas units.</summary>
    public Vector2 Size => m_vMapScale;

    public MapProjection Zoomed(float fScale) => new(m_vBegin, m_vEnd, m_vMapScale * fScale);

    /// <summary>Returns the projection for a zone's map; null if the zone has no bounds, because nothing can be placed on its map then.</summary>
    public static MapProjection? Of(zone_data? zone, int nWidth, int nHeight)
    {
        if (zone?.BoundInfo is { Lt: { } lt, Rb: { } rb } && lt.X != rb.X && lt.Z != rb.Z)
            return new(new((float)lt.X, (float)lt.Z), new((float)rb.X, (float)rb.Z), new(nWidth, nHeight));
        if (zone is not null) Debug.LogErrorFormat("Zone {0} Bound Setting is Empty!", zone.Name);
        return null;
    }

    public Vector2 ToMap(Vector3 place)
    {
        Vector2 share = (new Vector2(place.X, place.Z) - m_vBegin) / (m_vEnd - m_vBegin);
        return new((share.X - 0.5f) * m_vMapScale.X, (0.5f - share.Y) * m_vMapScale.Y);
    }

    /// <summary>Converts a position on the map to one in the zone. Its height is always 0.</summary>
    public Vector3 ToWorld(Vector2 point)
    {
        Vector2 share = new(point.X / m_vMapScale.X + 0.5f, 0.5f - point.Y / m_vMapScale.Y), place = m_vBegin + share * (m_vEnd - m_vBegin);
        return new(place.X, 0, place.Y);
    }
}
