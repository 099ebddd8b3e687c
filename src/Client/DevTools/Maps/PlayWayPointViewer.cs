/*
 * Builds a waypoint node for each info and draws bars for the links and for a path. SetWayPoint
 * replaces the whole graph, SetPath only the path, and neither touches the other's bars. These
 * hang below two separate nodes, m_links and m_path, so that each set can be removed by destroying
 * one node.
 */
using Ardo.Combat;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Shows a map's waypoint graph and a path through it.</summary>
public sealed class PlayWayPointViewer : AutoSingletonMB<PlayWayPointViewer>
{
    const float THICK = 0.06f;

    static readonly Color s_way = new(1, 0.2f, 0.15f, 0.7f), s_aside = new(1, 0.85f, 0.1f, 0.7f), s_path = new(0.2f, 0.45f, 1, 0.9f);

    readonly List<WayViewPoint> m_listWaypointParam = [];
    Node? m_links, m_path;

    public IReadOnlyList<WayViewPoint> Points => m_listWaypointParam;

    /// <summary>Shows the waypoints with their links. Links to missing waypoints are ignored.</summary>
    public void SetWayPoint(IEnumerable<MapAttributeInfo.WaypointInfo> iterator)
    {
        RemoveAllWaypoint();
        foreach (MapAttributeInfo.WaypointInfo info in iterator)
        {
            MapToolWaypointParam param = InstatiateWaypoint();
            param.Load(info);
            // Load has already set the index; this call is needed to draw the waypoint.
            param.SetIndex(info.Index);
            m_listWaypointParam.Add(new(param, []));
        }
        m_links = new("links", Node);
        // Links need a second pass, since a waypoint may link to one that comes later in the list.
        foreach ((MapToolWaypointParam param, List<MapToolWaypointParam> links) in m_listWaypointParam)
        {
            // GetWayParam returns null for an unknown id, and OfType drops the nulls.
            links.AddRange(param.LinkWayPoints.Select(GetWayParam).OfType<MapToolWaypointParam>());
            foreach (MapToolWaypointParam other in links) DrawLine(m_links, param.Node.Position, other.Node.Position, param.Index < 1 ? s_way : s_aside);
        }
    }

    /// <summary>
    /// Only creates the waypoint. The caller must add it to m_listWaypointParam, or GetWayParam and
    /// RemoveAllWaypoint won't find it.
    /// </summary>
    public MapToolWaypointParam InstatiateWaypoint() => new Node("waypoint", Node).Add<MapToolWaypointParam>();

    public MapToolWaypointParam? GetWayParam(int nID) => m_listWaypointParam.Find(point => point.Param.Id == nID)?.Param;

    public void RemoveAllWaypoint()
    {
        foreach (WayViewPoint point in m_listWaypointParam) point.Param.Node.Live()?.Destroy(now: true);
        m_listWaypointParam.Clear();
        m_links.Live()?.Destroy();
    }

    public void SetPath(IReadOnlyList<Vector3> listPath)
    {
        m_path.Live()?.Destroy();
        m_path = new("path", Node);
        // Pairs each position with its successor: three positions give two bars, one or none gives
        // no bar.
        foreach ((Vector3 from, Vector3 to) in listPath.Zip(listPath.Skip(1))) DrawLine(m_path, from, to, s_path);
    }

    protected override void OnDestroyed() => RemoveAllWaypoint();

    /// <summary>Draws a thin bar between the two positions, one metre above them.</summary>
    static void DrawLine(Node parent, Vector3 from, Vector3 to, Color color)
    {
        // Equal positions give no direction for the bar to point in.
        if (from == to) return;
        // The bar's length is its Z scale, because Look turns Z along the link. From (0, 0, 0) to
        // (4, 0, 0) the centre is (2, 1, 0) and the length 4.
        Node line = new("line", parent)
        {
            Position = ((from + to) / 2) + Vector3.UnitY, Rotation = SpaceMath.Look(to - from), LocalScale = new(THICK, THICK, Vector3.Distance(from, to)),
        };
        MeshRenderer renderer = line.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material, renderer.CastsShadow) = (SkillGuideMeshes.Cube(), new("shade"), false);
        renderer.Material.Set("_Color", color);
    }

    /// <summary>A waypoint and the waypoints that it links to.</summary>
    public sealed record WayViewPoint(MapToolWaypointParam Param, List<MapToolWaypointParam> listConnectWay);
}
