using System.Numerics;
using System.Text.Json.Serialization;

namespace Ardo.World;

/// <summary>The data of a map that its scene doesn't contain.</summary>
public sealed class MapAttributeInfo
{
    [JsonInclude] public List<string> m_listActionMetaFile = [], m_HandOperatedListActionMetaFile = [];

    [JsonInclude] CameraInfo m_cameraInfo;
    [JsonInclude] List<EnvironmentInfo> m_listEnvironment = [];
    [JsonInclude] List<WaypointInfo> m_listWapoint = [];
    [JsonInclude] List<GuideInfo> m_listGuide = [];
    [JsonInclude] string m_strMinimapPath = "", m_envSoundDataAssetName = "";
    [JsonInclude] Vector2 m_vMinimapPadding;

    /// <summary>The type of target to which a guide leads.</summary>
    public enum eGUIDE_TYPE
    {
        _BEGIN,
        Unit,
        Warp,
        Quest,
        _END,
    }

    /// <summary>The camera that was used when the map was designed. The client uses the camera in the zone's row instead.</summary>
    public CameraInfo CamInfo => m_cameraInfo;

    public IEnumerable<WaypointInfo> WayIter => m_listWapoint;

    public int WaypointCount => m_listWapoint.Count;

    public IEnumerable<GuideInfo> GuideIter => m_listGuide;

    public string MinimapPath => m_strMinimapPath;

    public Vector2 MinimapPadding => m_vMinimapPadding;

    /// <summary>Name of the asset with the map's sound zones; empty for none.</summary>
    public string EnvSoundDataAssetName => m_envSoundDataAssetName;

    /// <summary>Action tables that only this zone needs.</summary>
    public IEnumerable<string> actionMetaIter => m_listActionMetaFile;

    /// <summary>Further action tables for this zone. They were added by hand and aren't removed automatically.</summary>
    public IEnumerable<string> handOperatedActionMetaIter => m_HandOperatedListActionMetaFile;

    /// <summary>Returns the name of a zone's environment; empty if it has none.</summary>
    public string GetEnvironmentName(int zoneMetaId) =>
        m_listEnvironment.Find(zone => zone.ZoneMetaId == zoneMetaId)?.MapEnvironmentName ?? "";

    public void SetCamInfo(CameraInfo info) => m_cameraInfo = info;

    /// <summary>Sets the environment of a zone. Each zone has only one.</summary>
    public void AddEnvironmentInfo(EnvironmentInfo info)
    {
        int known = m_listEnvironment.FindIndex(zone => zone.ZoneMetaId == info.ZoneMetaId);
        if (known < 0) m_listEnvironment.Add(info);
        else m_listEnvironment[known] = info;
    }

    public void AddWaypoint(WaypointInfo info) => m_listWapoint.Add(info);

    public void DelWaypoint(WaypointInfo info) => m_listWapoint.Remove(info);

    public void ClearWaypoint() => m_listWapoint.Clear();

    public void AddGuide(GuideInfo info) => m_listGuide.Add(info);

    public void DelGuide(GuideInfo info) => m_listGuide.Remove(info);

    public void ClearGuide() => m_listGuide.Clear();

    public void AddActionMetaFile(string strFile)
    {
        if (!m_listActionMetaFile.Contains(strFile)) m_listActionMetaFile.Add(strFile);
    }

    public bool DelActionMetaFile(string strFile) => m_listActionMetaFile.Remove(strFile);

    public void ClearActionMetaFile() => m_listActionMetaFile.Clear();

    public void SetMinimapPath(string strPath) => m_strMinimapPath = strPath;

    public void SetMinimapPadding(Vector2 vPadding) => m_vMinimapPadding = vPadding;

    public void SetEnvDataAssetName(string strName) => m_envSoundDataAssetName = strName;

    public record struct CameraInfo
    {
        public float CamNear, CamFar, CamFieldOfView, CamDistance, CamHeight, CamSide, CamRotate_x, CamRotate_y, CamRotate_z;
    }

    /// <summary>The name of the environment that a zone of this map uses.</summary>
    public sealed record EnvironmentInfo
    {
        public int ZoneMetaId;
        public string MapEnvironmentName = "";
    }

    /// <summary>A waypoint of the map. LinkWaypoints are the waypoints that can be reached from it in a straight line.</summary>
    public sealed record WaypointInfo
    {
        public int Id;

        /// <summary>The client finds paths only through waypoints with the index 0.</summary>
        public int Index;

        public List<int> LinkWaypoints = [];
        public Vector3 Pos;

        /// <summary>Distance in metres at which the waypoint counts as reached.</summary>
        public float SerchDist;

        /// <summary>Whether a dungeon's path continues with a warp from this waypoint.</summary>
        public bool DungeonWarpWaypoint;
    }

    /// <summary>The position of a guide's target, with its radius as the fourth component.</summary>
    public sealed record GuideInfo
    {
        public eGUIDE_TYPE eGuideType;
        public int MetaId;
        public Vector4 vGuide;
    }
}
