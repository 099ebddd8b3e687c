using System.Numerics;
using System.Text.Json.Serialization;

namespace Ardo.World;

/// <summary>What belongs to a map besides its scene.</summary>
public sealed class MapAttributeInfo
{
    [JsonInclude] public List<string> m_listActionMetaFile = [], m_HandOperatedListActionMetaFile = [];

    [JsonInclude] CameraInfo m_cameraInfo;
    [JsonInclude] List<EnvironmentInfo> m_listEnvironment = [];
    [JsonInclude] List<WaypointInfo> m_listWapoint = [];
    [JsonInclude] List<GuideInfo> m_listGuide = [];
    [JsonInclude] string m_strMinimapPath = "", m_envSoundDataAssetName = "";
    [JsonInclude] Vector2 m_vMinimapPadding;

    /// <summary>What a guide leads to.</summary>
    public enum eGUIDE_TYPE
    {
        _BEGIN,
        Unit,
        Warp,
        Quest,
        _END,
    }

    /// <summary>The view from which the map was laid out; the game takes its own from the zone's row.</summary>
    public CameraInfo CamInfo => m_cameraInfo;

    public IEnumerable<WaypointInfo> WayIter => m_listWapoint;

    public int WaypointCount => m_listWapoint.Count;

    public IEnumerable<GuideInfo> GuideIter => m_listGuide;

    public string MinimapPath => m_strMinimapPath;

    public Vector2 MinimapPadding => m_vMinimapPadding;

    /// <summary>Empty for a map without sound zones.</summary>
    public string EnvSoundDataAssetName => m_envSoundDataAssetName;

    /// <summary>Tables of actions that only this zone needs.</summary>
    public IEnumerable<string> actionMetaIter => m_listActionMetaFile;

    /// <summary>More of them, which no tool takes away.</summary>
    public IEnumerable<string> handOperatedActionMetaIter => m_HandOperatedListActionMetaFile;

    /// <summary>Empty for a zone that has none.</summary>
    public string GetEnvironmentName(int zoneMetaId) =>
        m_listEnvironment.Find(zone => zone.ZoneMetaId == zoneMetaId)?.MapEnvironmentName ?? "";

    public void SetCamInfo(CameraInfo info) => m_cameraInfo = info;

    /// <summary>A zone has one: the new one takes the place of the old.</summary>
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

    /// <summary>Which light and weather a zone of the map has.</summary>
    public sealed record EnvironmentInfo
    {
        public int ZoneMetaId;
        public string MapEnvironmentName = "";
    }

    /// <summary>A point on the way through the map, and those that one reaches straight from it.</summary>
    public sealed record WaypointInfo
    {
        public int Id;

        /// <summary>Points of another index than 0 belong to no way.</summary>
        public int Index;

        public List<int> LinkWaypoints = [];
        public Vector3 Pos;

        /// <summary>Metres within which it counts as reached.</summary>
        public float SerchDist;

        /// <summary>From here a dungeon's way goes on by a warp.</summary>
        public bool DungeonWarpWaypoint;
    }

    /// <summary>Where to find something: a place, and its radius as the last number.</summary>
    public sealed record GuideInfo
    {
        public eGUIDE_TYPE eGuideType;
        public int MetaId;
        public Vector4 vGuide;
    }
}
