using Ardo.Assets;
using Ardo.Options;
using Ardo.World;

namespace Ardo.CutScenes;

/// <summary>
/// Loads a copy of a map as the scenery of a cut-scene, independently of where the player is. While the scenery is visible, its light replaces the world's. The
/// player's surroundings are on other layers, which the scene's camera doesn't draw.
/// </summary>
public sealed class CutSceneLocation : Component
{
    /// <summary>The layer of everything that is visible only in cut-scenes.</summary>
    public const string LAYER = "Actor";

    /// <summary>The map's name, such as "lanternhill", and the name of its environment (time of day); empty uses the map's own light.</summary>
    public string m_strPlace = "", m_strHour = "";

    /// <summary>Map objects are created only within <c>m_fReach</c> metres of this point, since the scene shows no others.</summary>
    public Vector3 m_vMiddle;
    public float m_fReach = 400;

    [NotCopied]
    EnvironmentInfo? m_light;
    Vector4 m_vLightMapTransform;
    LightingRecord? m_shown;

    Node? m_place;

    /// <summary>
    /// Loads all scenery of a cut-scene before it begins, so that no camera cut has to wait for it. Returns false if the cut-scene has none and plays where the
    /// player is.
    /// </summary>
    public static bool BuildAll(Node scene)
    {
        List<CutSceneLocation> sets = scene.GetAll<CutSceneLocation>(below: true, inactive: true);
        foreach (CutSceneLocation set in sets) set.Build();
        scene.SetLayer(LAYER);
        return sets.Count > 0;
    }

    void Build()
    {
        if (m_place is not null || RuntimeObjectManager.Instance is not { } objects) return;
        m_place = objects.Instantiate<Node>("bundle/scenes/" + m_strPlace, usePatch: true);
        if (m_place is null) return;
        m_place.SetParent(Node, keepWorld: false);
        Furnish(m_place);
        if (m_strHour.Length == 0)
        {
            if (Node.ActiveInTree) ApplyLighting();
            return;
        }
        if (m_place.Get<SceneLight>() is { } day)
        {
            m_vLightMapTransform = day.LightMapTransform;
            m_place.Remove(day);
        }
        m_light = objects.Load<DataAsset>($"bundle/map/{m_strPlace}/environment") is { } text
            ? MapJson.Read<MapEnvironmentInfo>(text.Text)?.GetEnviIter().Select(area => area.EnviInfo).FirstOrDefault(area => area?.Name == m_strHour) : null;
        if (m_light is null) Debug.LogErrorFormat("{0} has no hour {1}", m_strPlace, m_strHour);
        else if (Node.ActiveInTree) ApplyLighting();
    }

    protected override void OnEnabled() => ApplyLighting();

    void ApplyLighting()
    {
        if (m_light is not null && RuntimeObjectManager.Instance is { } objects) ApplyLighting(m_light, objects);
        else if (m_place?.Get<SceneLight>() is { } day) day.ApplyToWorld();
        else return;
        m_shown = Lighting.Capture();
    }

    // The zone around the player may still be changing the global light, so the scenery's light is applied again in each frame.
    protected override void LateStep()
    {
        if (m_shown is not null) Lighting.Apply(m_shown);
    }

    /// <summary>
    /// Creates the map's objects. In normal play, objects are loaded and unloaded around the player, so a separate file lists them. Maps made only for
    /// cut-scenes have no such file.
    /// </summary>
    void Furnish(Node place)
    {
        string list = string.Format(ConfigData.MAP_OBJECT_PATH, m_strPlace, m_strPlace);
        if (RuntimeObjectManager.LoadResource<DataAsset>(list, usePatch: true) is not { } text
            || MapJson.Read<MapObjectInfo>(text.Text) is not { } info) return;
        foreach (MapObjectInfo.Data thing in info.MapDatas.Where(thing => Vector3.Distance(thing.position, m_vMiddle) < m_fReach))
            if (info.GetResource(thing.name) is { } model) thing.Place(model.Copy(place));
    }

    void ApplyLighting(EnvironmentInfo hour, RuntimeObjectManager objects)
    {
        Lighting.SunDirection = -hour.LightDirection;
        (Lighting.SunColor, Lighting.SunIntensity) = (hour.LightColor, hour.LightIntensity);
        (Lighting.Ambient, Lighting.GroundAmbient) = (hour.AmbientColor, hour.GroundColor);
        (Lighting.Lamps, Lighting.LowSun) = (hour.LampIntensity, hour.LowSun);
        (Lighting.FogColor, Lighting.FogSunColor) = (hour.FogColor, hour.FogSunColor);
        (Lighting.FogStart, Lighting.FogEnd, Lighting.FogMost) = (hour.FogNear, hour.FogFar, hour.FogMost);
        Lighting.Sky = objects.Load<Material>(hour.SkyboxName);
        if (objects.Load<Texture>($"bundle/map/{m_strPlace}/lightmap") is { } ground && m_place?.GetBelow<MeshCollider>() is not null)
            (Lighting.LightMaps, Lighting.LightMapTransform) = ([ground], m_vLightMapTransform);
        if (Node.Parent?.GetBelow<Camera>(inactive: true)?.Effects.Bloom is { } bloom)
            (bloom.Enabled, bloom.Threshold, bloom.Intensity) =
                (hour.Bloom && GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.BLOOM_ENABLE), hour.BloomThreshold, hour.BloomIntensity);
    }
}
