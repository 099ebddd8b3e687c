using Ardo.Assets;
using Ardo.Data;
using Ardo.Options;

namespace Ardo.World;

/// <summary>Gives the world the sky, fog, light and weather of the area in which the player stands.</summary>
public sealed partial class EnvironmentManager : SingletonMB<EnvironmentManager>
{
    const float MAPSIZE = 100;

    /// <summary>Metres beyond its border up to which an area counts, so that nothing flickers along it.</summary>
    const float OFFSET = 5;

    readonly List<InfoSet> m_listInfoSet = [];

    int m_nCurInfoSetIndex = -1, m_nWeatherMetaId;
    Rect m_rtCurrent;

    /// <summary>One area: what it looks like, when, and where on the ground.</summary>
    public sealed record InfoSet(EnvironmentInfo enviInfo, int nWeatherMetaId, Rect rtPos, Material? skyBox, Node? weatherObj);

    /// <summary>The weather by which the present area was chosen; all that the player sees follows it.</summary>
    public int ShownWeatherMetaId { get; private set; }

    /// <summary>The first light has come to its end.</summary>
    public bool LightEnvDataPrepared { get; private set; }

    InfoSet? Current => m_listInfoSet.ElementAtOrDefault(m_nCurInfoSetIndex);

    /// <summary>Takes the areas of the present map, as the weather is.</summary>
    public void Initialize()
    {
        ReleaseEnvironment();
        Lighting.Fog = true;
        m_nWeatherMetaId = DataManager.Instance.Access<Data.World>().WeatherMetaId;
        if (MapAttributeHandler.Instance?.LoadMapEnvironmentInfo() is not { } map) return;
        InitSkyMaterial(map.m_fSkyboxRotateion);
        foreach (MapEnvironmentInfo.Data area in map.m_listEnvironmentData)
            if (area.EnviInfo is null) Debug.LogWarning("null is envi info!!");
            else m_listInfoSet.Add(Make(area, area.EnviInfo));
    }

    /// <summary>Notes the weather; it comes with the next area that the player enters.</summary>
    public void ChangeWeather(int nWeatherMetaId) => m_nWeatherMetaId = nWeatherMetaId;

    /// <summary>Whether one may ride here.</summary>
    public bool IsVehicle() => Current?.enviInfo.m_bAbleVehicle ?? true;

    /// <summary>The area at a place, as the weather is there.</summary>
    public InfoSet? GetInfoSet(Vector3 position) => m_listInfoSet.ElementAtOrDefault(FindArea(m_listInfoSet, new(position.X, position.Z), ShownWeatherMetaId));

    public Color GetGlobalAmbient(Vector3 position) => GetInfoSet(position)?.enviInfo.GlobalAmbientColor ?? Color.White;

    public string GetEnvironmentBgm() => Current?.enviInfo.m_bgm ?? "";

    /// <summary>The first area of this weather at a place; without one the last of those that belong to no weather, and −1 when none is there.</summary>
    public static int FindArea(List<InfoSet> areas, Vector2 place, int weather)
    {
        int now = areas.FindIndex(area => area.nWeatherMetaId == weather && area.rtPos.Contains(place));
        return now >= 0 ? now : areas.FindLastIndex(area => area.nWeatherMetaId == 0 && area.rtPos.Contains(place));
    }

    protected override void Update()
    {
        // Rain falls down, wherever the camera looks.
        Current?.weatherObj?.Rotation = Quaternion.Identity;
        if (UnitManager.Instance?.PC is not { } pc) return;
        Vector2 place = new(pc.p_Transform.Position.X, pc.p_Transform.Position.Z);
        if (m_rtCurrent.Contains(place) || FindArea(m_listInfoSet, place, m_nWeatherMetaId) is not (>= 0 and var found)) return;
        InfoSet area = m_listInfoSet[found];
        // The first one is simply there.
        Apply(area, Current ?? area, Current is null ? 0 : area.enviInfo.m_envVolumeEnterDuration);
        (m_nCurInfoSetIndex, ShownWeatherMetaId) = (found, m_nWeatherMetaId);
        m_rtCurrent = new(area.rtPos.X - OFFSET, area.rtPos.Y - OFFSET, area.rtPos.Width + 2 * OFFSET, area.rtPos.Height + 2 * OFFSET);
    }

    protected override void Start() => Watch(() => GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.BLOOM_ENABLE), OnBloomOptionChanged, skipFirst: true);

    protected override void OnDestroyed() => ReleaseEnvironment();

    void OnBloomOptionChanged(bool isEnable) => CameraHandler.Instance?.MainCamera?.Effects.Bloom.Enabled = isEnable && Current?.enviInfo.m_bBloom == true;

    void ReleaseEnvironment()
    {
        StopRoutines();
        CameraHandler.Instance?.SetWeather(null);
        foreach (InfoSet area in m_listInfoSet) area.weatherObj.Live()?.Destroy();
        m_listInfoSet.Clear();
        (m_nCurInfoSetIndex, m_rtCurrent) = (-1, default);
        ReleaseLook();
    }

    static InfoSet Make(MapEnvironmentInfo.Data area, EnvironmentInfo info)
    {
        float width = (area.EndPosition[0] - area.BeginPosition[0]) * MAPSIZE, height = (area.EndPosition[1] - area.BeginPosition[1]) * MAPSIZE;
        Rect place = new(-MAPSIZE / 2 + MAPSIZE * area.BeginPosition[0], MAPSIZE / 2 - MAPSIZE * area.BeginPosition[1] - height, width, height);
        RuntimeObjectManager? objects = RuntimeObjectManager.Instance;
        Node? weather = info.m_weatherName.Length > 0 ? objects?.Instantiate<Node>(info.m_weatherName, usePatch: true) : null;
        weather?.Active = false;
        return new(info, area.WeatherMetaId, place, info.m_skyboxName.Length > 0 ? objects?.Load<Material>(info.m_skyboxName) : null, weather);
    }
}
