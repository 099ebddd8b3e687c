using Ardo.Assets;
using Ardo.Data;

namespace Ardo.World;

/// <summary>Holds the attribute data of the current zone, and loads the files that it names.</summary>
public sealed partial class MapAttributeHandler : SingletonMB<MapAttributeHandler>
{
    MapAttributeInfo? m_mapAttributeInfo;

    /// <summary>The current zone's attribute data; null before the first load, or if the load has failed.</summary>
    public MapAttributeInfo? p_MapAttributeInfo { get => m_mapAttributeInfo; internal set => m_mapAttributeInfo = value; }

    static zone_meta.zone_data? Zone => DataManager.Instance.Access<Data.World>().ZoneMetaData;

    public void Initialize()
    {
        m_mapAttributeInfo = Load<MapAttributeInfo>(Zone?.Map_attribute_name);
        if (m_mapAttributeInfo is null) Debug.LogWarningFormat("null is attribute {0}", Zone?.Name);
        // Waypoints are reset even if the new zone has no data, because those of the previous zone aren't valid here.
        WaypointManager.Instance.ResetWayInfo();
        MetaTable.Instance.LoadZoneActionMeta(p_MapAttributeInfo);
    }

    public MapEnvironmentInfo? LoadMapEnvironmentInfo() =>
        Load<MapEnvironmentInfo>(m_mapAttributeInfo?.GetEnvironmentName(Zone?.Meta_id ?? 0));

    public MapEnvironmentSoundInfo? LoadMapEnvironmentSoundInfo() =>
        Load<MapEnvironmentSoundInfo>(m_mapAttributeInfo?.EnvSoundDataAssetName);

    public Texture? GetMinimapTexture() =>
        m_mapAttributeInfo?.MinimapPath is { Length: > 0 } path
            ? RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_MAP_PATH + path)
            : null;

    protected override void OnDestroyed() => m_mapAttributeInfo = null;

    /// <summary>Loads a file of the map. An empty name must be skipped, because it would match any file in the map's folder.</summary>
    static T? Load<T>(string? name)
        where T : class
    {
        if (string.IsNullOrEmpty(name)) return null;
        string path = string.Format(ConfigData.MAP_ATTRIBUTE_PATH, Zone?.Name, name);
        return RuntimeObjectManager.Instance?.Load<DataAsset>(path) is { } asset ? MapJson.Read<T>(asset.Text) : null;
    }
}
