using Ardo.Assets;
using Ardo.Data;

namespace Ardo.World;

/// <summary>Holds the attribute data of the current zone and loads what it names.</summary>
public sealed partial class MapAttributeHandler : SingletonMB<MapAttributeHandler>
{
    /// <summary>None before the first load, or when it failed.</summary>
    public MapAttributeInfo? p_MapAttributeInfo { get; internal set; }

    static zone_meta.zone_data? Zone => DataManager.Instance.Access<Data.World>().ZoneMetaData;

    public void Initialize()
    {
        p_MapAttributeInfo = Load<MapAttributeInfo>(Zone?.Map_attribute_name);
        if (p_MapAttributeInfo is null) Debug.LogWarning("null is attribute " + Zone?.Name);
        else WaypointManager.Instance.ResetWayInfo();
        MetaTable.Instance.LoadZoneActionMeta(p_MapAttributeInfo);
    }

    public MapEnvironmentInfo? LoadMapEnvironmentInfo() => Load<MapEnvironmentInfo>(p_MapAttributeInfo?.GetEnvironmentName(Zone?.Meta_id ?? 0));

    public MapEnvironmentSoundInfo? LoadMapEnvironmentSoundInfo() => Load<MapEnvironmentSoundInfo>(p_MapAttributeInfo?.m_envSoundDataAssetName);

    public Texture? GetMinimapTexture() =>
        p_MapAttributeInfo is { m_strMinimapPath.Length: > 0 } info ? RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_MAP_PATH + info.m_strMinimapPath) : null;

    static T? Load<T>(string? name)
        where T : class =>
        string.IsNullOrEmpty(name) || RuntimeObjectManager.Instance?.Load<DataAsset>(string.Format(ConfigData.MAP_ATTRIBUTE_PATH, Zone?.Name, name)) is not { } asset ? null : Json.Read<T>(asset.Text);
}
