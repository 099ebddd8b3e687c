/*
 * Keeps a zone's settings and two helper nodes, one for the bounds and one for the start position,
 * and exchanges them with a row of type zone_data. The nodes have to be handed over through
 * CreateStartObject and CreateBoundPivotObject before LoadMeta, which skips the values of a
 * missing node and still returns true. SaveMeta likewise leaves the row's bounds or start position
 * alone if their node is missing.
 */
using ardo_define;
using Ardo.Schema;
using zone_meta;

namespace Ardo.DevTools;

/// <summary>Bounds and start position of a zone.</summary>
public sealed class MapToolZoneMetaParam : MapToolBaseMetaParam
{
    const float BELOW = -30, SIZE = 100;

    public string m_metaName = "", m_environmentName = "", m_attributeName = "";
    public float m_sectorRange = 15;
    public int m_spawnerListMetaId;
    public List<int> m_spawnerListMetaIds = [];

    /// <summary>Centre of the bounds; the node's scale is their size.</summary>
    public Node? m_objBoundPivot;

    public Node? m_objStart;

    /// <summary>
    /// Width lies on the X axis and height on the Z axis of the pivot's scale; both are 100 without
    /// a pivot.
    /// </summary>
    public float BoundWidth => m_objBoundPivot?.LocalScale.X ?? SIZE;

    public float BoundHeight => m_objBoundPivot?.LocalScale.Z ?? SIZE;

    /// <summary>
    /// The single id takes precedence; otherwise the first id in the list other than 0 counts, and
    /// 0 means that there is none.
    /// </summary>
    public int FirstSpawnerListMetaId => m_spawnerListMetaId != 0 ? m_spawnerListMetaId : m_spawnerListMetaIds.Find(static id => id != 0);

    public void SetDimensions(float w, float h) => m_objBoundPivot?.LocalScale = new(w, 0, h);

    public void CreateStartObject(Node o) => Take(ref m_objStart, o, 0);

    public void CreateBoundPivotObject(Node o) => Take(ref m_objBoundPivot, o, BELOW);

    public override bool SaveMeta(Record? row)
    {
        if (row is not zone_data data) return false;
        (data.Name, data.Sector, data.Map_attribute_name) = (m_metaName, (int)m_sectorRange, m_attributeName);
        (data.SpawnerList_meta_id, data.SpawnerList_meta_ids) = (m_spawnerListMetaId, [.. m_spawnerListMetaIds]);
        // Lt gets the smallest X and the largest Z, Rb the opposite. A pivot at X 10, Z 20 with
        // size 100 by 60 gives Lt (-40, 50) and Rb (60, -10).
        if (m_objBoundPivot is { } pivot)
        {
            data.BoundInfo ??= new();
            (data.BoundInfo.Lt, data.BoundInfo.Rb) = (data.BoundInfo.Lt ?? new(), data.BoundInfo.Rb ?? new());
            (Float3 from, Float3 to) = (data.BoundInfo.Lt, data.BoundInfo.Rb);
            (from.X, from.Z) = (MathF.Floor(pivot.Position.X - (BoundWidth / 2)), MathF.Floor(pivot.Position.Z + (BoundHeight / 2)));
            (to.X, to.Z) = (Math.Floor(BoundWidth + from.X), Math.Floor(from.Z - BoundHeight));
        }
        if (m_objStart is { } start)
            data.StartPosition = new()
            {
                X = Round(start.Position.X), Y = Round(start.Position.Y), Z = Round(start.Position.Z),
                _angle = Round(start.Angles.Y),
            };
        return true;
    }

    public override bool LoadMeta(Record? row)
    {
        if (row is not zone_data data) return false;
        (m_metaId, m_metaName, m_sectorRange, m_attributeName) = (data.Meta_id, data.Name ?? "", data.Sector, data.Map_attribute_name ?? "");
        (m_spawnerListMetaId, m_spawnerListMetaIds) = (data.SpawnerList_meta_id, [.. data.SpawnerList_meta_ids ?? []]);
        if (m_objStart is { } start && data.StartPosition is { } place)
            (start.Position, start.Angles) = (LogicFunc.toVector3(place), new(0, (float)place._angle, 0));
        if (m_objBoundPivot is not { } pivot) return true;
        pivot.Position = Vector3.UnitY * BELOW;
        // Without usable bounds the pivot stays at the origin and keeps its size.
        if (data.BoundInfo is not { Lt: { } from, Rb: { } to } || (from.X, from.Z, to.X, to.Z) == (0, 0, 0, 0)) return true;
        (double width, double depth) = (Math.Abs(to.X - from.X), Math.Abs(to.Z - from.Z));
        // Reverses the calculation in SaveMeta: from (-40, 50) and (60, -10) come size 100 by 60
        // and centre X -40 + 50 = 10, Z 50 - 30 = 20.
        pivot.Position = new((float)(from.X + (width / 2)), BELOW, (float)(from.Z - (depth / 2)));
        SetDimensions((float)width, (float)depth);
        return true;
    }

    void Take(ref Node? kept, Node o, float height)
    {
        // Destroys the node held so far, so that a repeated call leaves no second one in the
        // scene.
        kept.Live()?.Destroy(now: true);
        kept = o;
        o.SetParent(Node);
        o.Position = Vector3.UnitY * height;
    }
}
