using Ardo.Schema;
using waypoint_meta;

namespace Ardo.DevTools;

/// <summary>The waypoints of a zone as a row of the table "waypoint".</summary>
public sealed class wayPointMetaInfo
{
    public string metaName = "", metaNote = "";
    public int metaId, zoneMetaId;
    public bool optimalPath;

    public List<MapToolWaypointParam> waypoints = [];

    /// <summary>Copies the values into a row. Returns false if the record belongs to another table.</summary>
    public bool SaveMeta(Record? row)
    {
        if (row is not waypoint_data data) return false;
        (data.Meta_id, data.Meta_name, data.Meta_note, data.Optimal_path, data.Zone_meta_id) = (metaId, metaName, metaNote, optimalPath, zoneMetaId);
        data.Waypoint_infos = [.. waypoints.Select(static point => new waypoint_info
        {
            Id = point.Id, Index = point.Index, Serch_dist = point.SerchDist, Link_waypoints = [.. point.LinkWayPoints],
            Pos = new() { X = point.Node.Position.X, Y = point.Node.Position.Y, Z = point.Node.Position.Z },
        })];
        return true;
    }
}
