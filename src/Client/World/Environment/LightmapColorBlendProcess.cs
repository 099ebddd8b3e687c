namespace Ardo.World;

/// <summary>Follows one object over the ground and gives its renderers the light of each place.</summary>
public sealed class LightmapColorBlendProcess(LightmapColorBlander blender, Node checkSrcTransform, IReadOnlyList<Renderer> targetRenderers)
{
    const string LIGHT = UnitLightInfo.AMBIENT;

    /// <summary>Frames between two looks at the ground, and how far down they reach.</summary>
    const int REST = 4, DEPTH = 100;

    static readonly int s_ground = Layers.Mask("Background_Terrain");

    Vector3? m_prevCheckSrcPosition;
    int m_nRest, m_nLit;

    public void Stop() => blender.Forget(this);

    /// <summary>Looks down when the object has moved or looks different, and somebody sees it.</summary>
    public void Update()
    {
        if (checkSrcTransform.Live() is null)
        {
            Stop();
            return;
        }
        if (m_nRest-- > 0) return;
        Vector3 place = checkSrcTransform.Position;
        if (m_prevCheckSrcPosition is { } before && Space.Same(before, place) && m_nLit == targetRenderers.Count) return;
        if (!targetRenderers.Any(renderer => renderer.Live()?.Visible == true)) return;
        (m_prevCheckSrcPosition, m_nLit, m_nRest) = (place, targetRenderers.Count, REST);
        // From above the feet, which may stand a little below the ground that is drawn.
        if (!Physics.Cast(new(place + Vector3.UnitY, -Vector3.UnitY), DEPTH, s_ground, out Hit hit) || hit.Collider.Node.Get<Renderer>() is not { LightMapIndex: >= 0 }) return;
        Show(blender.GetLightMapShadowValue(hit.LightMapUv.X, hit.LightMapUv.Y));
    }

    void Show(float shadow)
    {
        foreach (Renderer renderer in targetRenderers)
            if (renderer.Live()?.SharedMaterial.Has(LIGHT) == true) renderer.Material.Set(LIGHT, renderer.Material.Get<Vector4>(LIGHT) with { W = shadow });
    }
}
