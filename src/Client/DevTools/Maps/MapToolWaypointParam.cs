/*
 * Holds one waypoint's id, index, reach distance and links, while its position lives in the node.
 * Load and Save exchange these values with a WaypointInfo. Links are stored as ids, not as
 * references, so a link may name a waypoint that doesn't exist, and whoever follows it has to look
 * it up.
 */
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>A node of the waypoint graph that units use to find their way.</summary>
public sealed class MapToolWaypointParam : MapToolBaseParam
{
    const float SIZE = 0.5f;

    static readonly Color s_way = new(0.2f, 0.45f, 1, 0.6f), s_aside = new(1, 0.85f, 0.1f, 0.6f);

    readonly List<int> m_linkWaypoints = [];
    int m_id, m_index;

    public int Id => m_id;

    public int Index => m_index;

    /// <summary>Distance in metres within which the waypoint counts as reached.</summary>
    public float SerchDist { get; private set; } = 2;

    public bool DungeonWarpWaypoint { get; private set; }

    public IReadOnlyList<int> LinkWayPoints => m_linkWaypoints;

    public void Set(int id, Vector3 position)
    {
        SetId(id);
        Node.Position = position;
    }

    /// <summary>
    /// The node's name follows the id, so change the id only through here.
    /// </summary>
    public void SetId(int id) => (m_id, Node.Name) = (id, $"way({id})");

    /// <summary>Sets the index and redraws the waypoint: blue for index 0, yellow for higher ones.</summary>
    public void SetIndex(int index)
    {
        m_index = index;
        DrawGizmos();
    }

    public void SetSerchDist(float distance) => SerchDist = distance;

    public void SetDungeonWarpWaypoint(bool warps) => DungeonWarpWaypoint = warps;

    public override void DrawGizmos()
    {
        // An index below 0 counts as 0.
        Color color = m_index < 1 ? s_way : s_aside;
        Mark(SIZE, color, color);
    }

    /// <summary>
    /// Copies the list of links, so later changes to this waypoint don't reach the saved info.
    /// </summary>
    public void Save(out MapAttributeInfo.WaypointInfo info) => info = new()
    {
        Id = m_id, Index = m_index, Pos = Node.Position, SerchDist = SerchDist, DungeonWarpWaypoint = DungeonWarpWaypoint, LinkWaypoints = [.. m_linkWaypoints],
    };

    public void Load(MapAttributeInfo.WaypointInfo info)
    {
        Set(info.Id, info.Pos);
        (m_index, SerchDist, DungeonWarpWaypoint) = (info.Index, info.SerchDist, info.DungeonWarpWaypoint);
        // Appends to the links already present, so call Load on a new waypoint. The index is set
        // without redrawing; SetIndex does that.
        m_linkWaypoints.AddRange(info.LinkWaypoints);
    }

    public void AddLinkWaypoint(int id)
    {
        // Refuses duplicates except for 0: adding 3, 3, 0, 0 leaves 3, 0, 0.
        if (id == 0 || !IsLinkWaypointId(id)) m_linkWaypoints.Add(id);
    }

    public void RemoveLinkWaypoint(int id) => m_linkWaypoints.Remove(id);

    public bool IsLinkWaypointId(int id) => m_linkWaypoints.Contains(id);
}
