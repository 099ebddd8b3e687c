using Ardo.Assets;
using Ardo.Options;
using Ardo.World;

namespace Ardo.CutScenes;

/// <summary>
/// A place of the coast as it stands in a cut-scene, wherever the player is. While it is shown, its light is that of the world; the
/// player's own surroundings are on other layers, which the scene's camera doesn't see.
/// </summary>
public sealed class CutSceneLocation : Component
{
    /// <summary>The layer of everything that only cut-scenes show.</summary>
    public const string LAYER = "Actor";

    /// <summary>The place, such as "lanternhill", and which of its hours; none means the one that the place has by itself.</summary>
    public string m_strPlace = "", m_strHour = "";

    /// <summary>Only what stands this near to the middle is put up, where the scene shows no more.</summary>
    public Vector3 m_vMiddle;
    public float m_fReach = 400;

    [NotCopied]
    EnvironmentInfo? m_light;
    LightingRecord? m_shown;

    Node? m_place;

    /// <summary>Puts all places of a scene up before it begins, so that no cut has to wait. False when it plays where the player is.</summary>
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
            if (Node.ActiveInTree) Shine();
            return;
        }
        if (m_place.Get<SceneLight>() is { } day) m_place.Remove(day);
        m_light = objects.Load<DataAsset>($"bundle/map/{m_strPlace}/environment") is { } text
            ? MapJson.Read<MapEnvironmentInfo>(text.Text)?.GetEnviIter().Select(area => area.EnviInfo).FirstOrDefault(area => area?.Name == m_strHour) : null;
        if (m_light is null) Debug.LogErrorFormat("{0} has no hour {1}", m_strPlace, m_strHour);
        else if (Node.ActiveInTree) Shine();
    }

    protected override void OnEnabled() => Shine();

    void Shine()
    {
        if (m_light is not null && RuntimeObjectManager.Instance is { } objects) Shine(m_light, objects);
        else if (m_place?.Get<SceneLight>() is { } day) day.Shine();
        else return;
        m_shown = Lighting.Capture();
    }

    // The world around may still be changing its own light.
    protected override void LateStep()
    {
        if (m_shown is not null) Lighting.Apply(m_shown);
    }

    /// <summary>What stands in places where players walk comes and goes with them, and is listed apart. A place only for scenes has no such list.</summary>
    void Furnish(Node place)
    {
        string list = string.Format(ConfigData.MAP_OBJECT_PATH, m_strPlace, m_strPlace);
        if (RuntimeObjectManager.LoadResource<DataAsset>(list, usePatch: true) is not { } text
            || MapJson.Read<MapObjectInfo>(text.Text) is not { } info) return;
        foreach (MapObjectInfo.Data thing in info.MapDatas.Where(thing => Vector3.Distance(thing.position, m_vMiddle) < m_fReach))
            if (info.GetResource(thing.name) is { } model) thing.Place(model.Copy(place));
    }

    void Shine(EnvironmentInfo hour, RuntimeObjectManager objects)
    {
        Lighting.SunDirection = -hour.LightDirection;
        (Lighting.SunColor, Lighting.SunIntensity) = (hour.LightColor, hour.LightIntensity);
        (Lighting.Ambient, Lighting.GroundAmbient) = (hour.AmbientColor, hour.GroundColor);
        (Lighting.Lamps, Lighting.LowSun) = (hour.LampIntensity, hour.LowSun);
        (Lighting.FogColor, Lighting.FogSunColor) = (hour.FogColor, hour.FogSunColor);
        (Lighting.FogStart, Lighting.FogEnd, Lighting.FogMost) = (hour.FogNear, hour.FogFar, hour.FogMost);
        Lighting.Sky = objects.Load<Material>(hour.SkyboxName);
        if (objects.Load<Texture>($"bundle/map/{m_strPlace}/lightmap") is { } ground && m_place?.GetBelow<MeshCollider>() is not null)
            Lighting.LightMaps = [ground];
        if (Node.Parent?.GetBelow<Camera>(inactive: true)?.Effects.Bloom is { } bloom)
            (bloom.Enabled, bloom.Threshold, bloom.Intensity) =
                (hour.Bloom && GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.BLOOM_ENABLE), hour.BloomThreshold, hour.BloomIntensity);
    }
}
