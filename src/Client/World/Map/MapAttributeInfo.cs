namespace Ardo.World;

/// <summary>What belongs to a map besides its scene.</summary>
public sealed class MapAttributeInfo
{
    /// <summary>Tables of actions that only this zone needs.</summary>
    public List<string> m_listActionMetaFile = [], m_HandOperatedListActionMetaFile = [];

    public string m_strMinimapPath = "";
    public string m_envSoundDataAssetName = "";

    public List<EnvironmentInfo> m_listEnvironment = [];

    /// <summary>Empty for a zone that has none.</summary>
    public string GetEnvironmentName(int zoneMetaId) => m_listEnvironment.Find(zone => zone.ZoneMetaId == zoneMetaId)?.MapEnvironmentName ?? "";

    /// <summary>Which light and weather a zone of the map has.</summary>
    public sealed class EnvironmentInfo
    {
        public int ZoneMetaId;
        public string MapEnvironmentName = "";
    }
}
