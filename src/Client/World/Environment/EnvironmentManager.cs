using Ardo.Assets;
using Ardo.Data;

namespace Ardo.World;

/// <summary>Applies the sky, fog, light and weather of the area in which the player is.</summary>
public sealed partial class EnvironmentManager : SingletonMB<EnvironmentManager>
{
    /// <summary>The map data measures areas in units of this many metres.</summary>
    const float MAPSIZE = 100;

    /// <summary>
    /// The current area stays valid up to this many metres beyond its border. Otherwise the environment would flicker when the player walks along a border.
    /// </summary>
    const float OFFSET = 5;

    const float PROCESS_WAIT_TIME = 0.02f;

    /// <summary>Minimum seconds for the change to another weather or time of day while the player stays in the same area.</summary>
    const float DUSK = 6;

    readonly List<InfoSet> m_listInfoSet = [];

    MapEnvironmentInfo? m_mapEnvironmentInfo;
    Routine? m_coProcess;
    int m_nCurInfoSetIndex = -1, m_nWeatherMetaId;
    Rect m_rtCurrent;

    /// <summary>An area: its environment, the weather for which it is meant, and its rectangle on the ground.</summary>
    public sealed record InfoSet(EnvironmentInfo enviInfo, int nWeatherMetaId, Rect rtPos, Material? skyBox, Node? weatherObj);

    /// <summary>The weather for which the current area was selected. Everything visible depends on it.</summary>
    public int ShownWeatherMetaId { get; private set; }

    static Vector2 Here => Pc is { } pc ? new(pc.p_Transform.Position.X, pc.p_Transform.Position.Z) : default;

    static PCController? Pc => UnitManager.Instance?.PC;

    InfoSet? Current => At(m_nCurInfoSetIndex);

    /// <summary>Loads the areas of the current map and starts to apply them.</summary>
    public void Initialize()
    {
        // After a reconnect, the same manager is initialised again.
        Release();
        InitInfoSet();
        InitSkyMaterial();
        Lighting.Fog = true;
        InitPostProcess();
        m_mainLight ??= new Node("dir_light").Add<DirectionalLight>();
        m_nWeatherMetaId = DataManager.Instance.Access<Data.World>().WeatherMetaId;
        m_coProcess = StartRoutine(coProcess());
    }

    /// <summary>Sets the weather. It becomes visible a moment later.</summary>
    public void ChangeWeather(int nWeatherMetaId) => m_nWeatherMetaId = nWeatherMetaId;

    public InfoSet? GetInfoSet(Vector3 position) => GetEnvInfoSet(position, out _);

    /// <summary>Returns the area at a position for the current weather, and its index; null and −1 if there is none.</summary>
    public InfoSet? GetEnvInfoSet(Vector3 position, out int nIndex) =>
        At(nIndex = FindArea(m_listInfoSet, new(position.X, position.Z), ShownWeatherMetaId));

    public string GetEnvironmentBgm() => Current?.enviInfo.Bgm ?? "";

    /// <summary>
    /// Returns the index of the first area at a position that is meant for this weather. If there is none, returns the index of the last area that is meant for
    /// any weather, else −1.
    /// </summary>
    public static int FindArea(List<InfoSet> areas, Vector2 place, int weather)
    {
        int found = -1;
        for (int i = 0; i < areas.Count; i++)
        {
            if (!areas[i].rtPos.Contains(place)) continue;
            if (areas[i].nWeatherMetaId == weather) return i;
            if (areas[i].nWeatherMetaId == 0) found = i;
        }
        return found;
    }

    /// <summary>Changes from one area to another: the weather effect at once, everything else over the duration in seconds.</summary>
    public void Apply(InfoSet next, InfoSet before, float fDuration)
    {
        CameraHandler.Instance?.SetWeather(next.weatherObj);
        ChangeSkyBox(next.skyBox, before.skyBox, fDuration);
        ChangeFog(next.enviInfo, before.enviInfo, fDuration);
        ChangeBloom(next.enviInfo, before.enviInfo, fDuration);
        ChangeLight(next.enviInfo, before.enviInfo, fDuration);
        ChangeColorize(next.enviInfo, before.enviInfo, fDuration);
    }

    /// <summary>Applies the current area at once, for example after a cut-scene with another light.</summary>
    public void ShowCurrent()
    {
        if (Current is { } here) Apply(here, here, 0);
    }

    public void ReleaseEnvironment()
    {
        foreach (InfoSet area in m_listInfoSet) area.weatherObj.Live()?.Destroy();
        UnloadEnvironmentInfo();
        m_listInfoSet.Clear();
    }

    public void UnloadEnvironmentInfo() => m_mapEnvironmentInfo = null;

    // Rain has to fall straight down, wherever the camera looks.
    protected override void Update() => Current?.weatherObj?.Rotation = Quaternion.Identity;

    protected override void OnDestroyed()
    {
        Release();
        m_mainLight.Live()?.Node.Destroy();
    }

    InfoSet? At(int index) => index < 0 ? null : m_listInfoSet[index];

    void Release()
    {
        m_coProcess?.Stop();
        ReleaseLook();
        ReleasePostProcess();
        CameraHandler.Instance?.SetWeather(null);
        (m_nCurInfoSetIndex, m_rtCurrent) = (-1, default);
        ReleaseEnvironment();
    }

    void InitInfoSet()
    {
        m_mapEnvironmentInfo = MapAttributeHandler.Instance?.LoadMapEnvironmentInfo();
        foreach (MapEnvironmentInfo.Data area in m_mapEnvironmentInfo?.GetEnviIter() ?? [])
            if (area.EnviInfo is null) Debug.LogWarning("null is envi info!!");
            else m_listInfoSet.Add(Make(area, area.EnviInfo));
    }

    static InfoSet Make(MapEnvironmentInfo.Data area, EnvironmentInfo info)
    {
        Vector2 begin = area.BeginPosition * MAPSIZE, size = (area.EndPosition - area.BeginPosition) * MAPSIZE;
        Rect place = new(begin.X - MAPSIZE / 2, MAPSIZE / 2 - begin.Y - size.Y, size.X, size.Y);
        Node? weather = info.WeatherName.Length > 0
            ? RuntimeObjectManager.Instance?.Instantiate<Node>(info.WeatherName, usePatch: true)
            : null;
        weather?.Active = false;
        return new(info, area.WeatherMetaId, place, Load<Material>(info.SkyboxName), weather);
    }

    static T? Load<T>(string path)
        where T : EngineObject => path.Length > 0 ? RuntimeObjectManager.Instance?.Load<T>(path) : null;

    IEnumerator coProcess()
    {
        for (Wait wait = Wait.Seconds(PROCESS_WAIT_TIME); ;)
        {
            while (Pc is null) yield return null;
            Vector2 place = Here;
            // The weather can change while the player stays in the same area.
            if ((!m_rtCurrent.Contains(place) || ShownWeatherMetaId != m_nWeatherMetaId)
                && FindArea(m_listInfoSet, place, m_nWeatherMetaId) is >= 0 and var found)
            {
                Enter(found);
                if (!IsVehicle() && IsRiding) yield return coVehicle();
            }
            yield return wait;
        }
    }

    void Enter(int index)
    {
        InfoSet area = m_listInfoSet[index];
        // The first area is applied without a transition.
        Apply(area, Current ?? area, Current is null ? 0 : m_rtCurrent.Contains(Here) ? Math.Max(DUSK, area.enviInfo.EnvVolumeEnterDuration)
            : area.enviInfo.EnvVolumeEnterDuration);
        (m_nCurInfoSetIndex, ShownWeatherMetaId) = (index, m_nWeatherMetaId);
        m_rtCurrent = new(area.rtPos.X - OFFSET, area.rtPos.Y - OFFSET, area.rtPos.Width + 2 * OFFSET, area.rtPos.Height + 2 * OFFSET);
    }
}
