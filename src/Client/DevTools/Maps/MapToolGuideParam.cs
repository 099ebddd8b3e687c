/*
 * Holds one guide mark, made up of type, id, position and radius, and converts it to and from the
 * map's guide data. The position is kept in the node itself, the rest in fields. Set or Load fills
 * the mark, DrawGizmos shows it with colours that depend on selection, and both Save methods hand
 * it on only while m_bUse is true.
 */
using Ardo.World;
using zone_meta;

namespace Ardo.DevTools;

/// <summary>Marks the position of a unit, an exit or a quest target.</summary>
public sealed class MapToolGuideParam : MapToolBaseParam
{
    public Color select_color = new(1, 0, 0, 0.5f), select_wire_color = new(1, 1, 0, 0.5f);
    public Color default_color = new(0, 0, 0, 0.5f), default_wire_color = new(1, 1, 1, 0.5f);

    public MapAttributeInfo.eGUIDE_TYPE m_eGuideType = MapAttributeInfo.eGUIDE_TYPE.Unit;
    public int m_metaId;
    public float m_radius;

    /// <summary>Whether the mark is in use. Unused marks aren't saved.</summary>
    public bool m_bUse;

    public Vector3 vPosition => Node.Position;

    public void Set(MapAttributeInfo.eGUIDE_TYPE eGuideType, int nMetaId, float fRadius, Vector3 position, bool bUse)
    {
        (m_eGuideType, m_metaId, Node.Position, m_bUse) = (eGuideType, nMetaId, position, bUse);
        SetRadius(fRadius);
    }

    /// <summary>
    /// Raises smaller values to 1, so 0.4 becomes 1 and 3 stays 3. Load bypasses this and takes the
    /// stored radius as it is.
    /// </summary>
    public void SetRadius(float r) => m_radius = Math.Max(1, r);

    public void SetName(string name) => Node.Name = $"{m_eGuideType} :{name}";

    public override void DrawGizmos() =>
        Mark(m_radius, isSelectedByMapTool ? select_color : default_color, isSelectedByMapTool ? select_wire_color : default_wire_color);

    /// <summary>
    /// For an unused mark the result is false and info is a blank GuideInfo, so check the result
    /// first.
    /// </summary>
    public bool Save(out MapAttributeInfo.GuideInfo info)
    {
        info = m_bUse ? new() { eGuideType = m_eGuideType, MetaId = m_metaId, vGuide = new(vPosition, m_radius) } : new();
        return m_bUse;
    }

    /// <summary>
    /// Leaves info untouched if the mark is unused. The guide type isn't written here.
    /// </summary>
    public void Save(guide_info info)
    {
        if (!m_bUse) return;
        info.MetaId = m_metaId;
        info.Position = new()
        {
            X = MapToolBaseMetaParam.Round(vPosition.X), Y = MapToolBaseMetaParam.Round(vPosition.Y), Z = MapToolBaseMetaParam.Round(vPosition.Z),
            W = MapToolBaseMetaParam.Round(m_radius),
        };
    }

    public void Load(MapAttributeInfo.GuideInfo info)
    {
        (Node.Position, m_radius) = (new(info.vGuide.X, info.vGuide.Y, info.vGuide.Z), info.vGuide.W);
        (m_eGuideType, m_metaId, m_bUse) = (info.eGuideType, info.MetaId, true);
    }
}
