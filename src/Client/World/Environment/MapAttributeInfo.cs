using System.Text.Json.Serialization;

namespace Ardo.World;

/// <summary>What belongs to a map besides its scene.</summary>
public sealed class MapAttributeInfo
{
    /// <summary>Tables of actions that only this zone needs.</summary>
    public List<string> m_listActionMetaFile = [], m_HandOperatedListActionMetaFile = [];

    public string m_strMinimapPath = "";
    public string m_envSoundDataAssetName = "";

    public List<EnvironmentInfo> m_listEnvironment = [];
    public List<WaypointInfo> m_listWapoint = [];
    public List<GuideInfo> m_listGuide = [];

    /// <summary>What a guide leads to.</summary>
    [JsonConverter(typeof(JsonStringEnumConverter<eGUIDE_TYPE>))]
    public enum eGUIDE_TYPE
    {
        _BEGIN,
        Unit,
        Warp,
        Quest,
        _END,
    }

    /// <summary>Empty for a zone that has none.</summary>
    public string GetEnvironmentName(int zoneMetaId) => m_listEnvironment.Find(zone => zone.ZoneMetaId == zoneMetaId)?.MapEnvironmentName ?? "";

    /// <summary>Which light and weather a zone of the map has.</summary>
    public sealed class EnvironmentInfo
    {
        public int ZoneMetaId;
        public string MapEnvironmentName = "";
    }

    /// <summary>A point on the way through the map, and those that one reaches straight from it.</summary>
    public sealed class WaypointInfo
    {
        public int Id;

        /// <summary>Points of another index than 0 belong to no way.</summary>
        public int Index;

        public List<int> LinkWaypoints = [];
        public float[] Pos = [0, 0, 0];

        /// <summary>Metres within which it counts as reached.</summary>
        public float SerchDist;
    }

    /// <summary>Where to find something: a place, and its radius as the last number.</summary>
    public sealed class GuideInfo
    {
        public eGUIDE_TYPE eGuideType;
        public int MetaId;
        public float[] vGuide = [0, 0, 0, 0];

        public Vector4 Place => new(vGuide);
    }
}
