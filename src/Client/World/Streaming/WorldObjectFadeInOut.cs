namespace Ardo.World;

/// <summary>Lets a thing of the world grow out of the ground, sink back into it, and be seen through.</summary>
public sealed class WorldObjectFadeInOut : Component
{
    const string SHADER = "ardo/worldModelFadeInOut", TREE_SHADER = "ardo/worldModelFadeInOut_Tree";

    /// <summary>How solid it is while it grows, and while it is seen through.</summary>
    public float m_fadeBaseAlpha = 0.7f, m_transparentAlpha = 0.3f;

    public float m_alphaPassDuration = 0.5f, m_clippingPassDuration = 1.5f;

    /// <summary>The share of its height over which it begins to show.</summary>
    public float m_fadeBlendPositionRate = 0.2f;

    Vector3 m_top, m_bottom;
    MeshRenderer m_meshRenderer = null!;
    Material? m_fadeMaterial;
    Tween? currentTweener;
    float currentAlpha = 1;

    /// <summary>What it is drawn with when nothing happens to it; none before its first change.</summary>
    public Material? OriginMaterial { get; private set; }

    Vector3 WorldTop => Node.ToWorld(m_top);

    Vector3 WorldBottom => Node.ToWorld(m_bottom);

    WorldPropObject? Prop => Node.Get<WorldPropObject>();

    public void RequestFadeIn()
    {
        Prepare();
        currentAlpha = m_fadeBaseAlpha;
        Clip(WorldBottom, WorldTop, () => Change(1, () => Prop?.OnEndState()));
    }

    public void RequestFadeOut()
    {
        Prepare();
        currentAlpha = 1;
        Change(m_fadeBaseAlpha, () => Clip(WorldTop, WorldBottom, () => Prop?.OnEndState()));
    }

    public void RequestTransparent()
    {
        Prepare();
        Change(m_transparentAlpha, () => Prop?.OnTransitionEnd(WorldPropObject.WorldPropState.Transparent));
    }

    public void RequestOpaque() => Change(1, () => Prop?.OnTransitionEnd(WorldPropObject.WorldPropState.Opaque));

    protected override void OnCreated() => m_meshRenderer = Node.Get<MeshRenderer>()!;

    protected override void OnDestroyed() => currentTweener?.Stop();

    /// <summary>Gives it a material of its own that can show a part of it.</summary>
    void Prepare()
    {
        OriginMaterial ??= m_meshRenderer.SharedMaterial;
        m_fadeMaterial ??= new(OriginMaterial) { Shader = OriginMaterial.Shader == "leaves" ? TREE_SHADER : SHADER };
        m_meshRenderer.SharedMaterial = m_fadeMaterial;
        Bounds box = m_meshRenderer.Mesh?.Bounds ?? default;
        m_bottom = box.Center - box.Size with { X = 0, Z = 0 };
        m_top = box.Center + box.Size with { X = 0, Z = 0 } * (1 + 2 * m_fadeBlendPositionRate);
    }

    void Clip(Vector3 from, Vector3 to, Action end)
    {
        currentTweener?.Stop();
        currentTweener = Tween.Run(this, from, to, m_clippingPassDuration, Show, end);
        Show(from);
    }

    void Change(float alpha, Action end)
    {
        currentTweener?.Stop();
        currentTweener = Tween.Run(this, currentAlpha, alpha, m_alphaPassDuration, now =>
        {
            currentAlpha = now;
            Show(WorldTop);
        }, end);
        Show(WorldTop);
    }

    /// <summary>Shows what lies below a point.</summary>
    void Show(Vector3 clipping)
    {
        if (m_fadeMaterial is not { } material) return;
        material.Set("_ClipParams", new Vector4(clipping, currentAlpha));
        material.Set("_TopPosition", new Vector4(WorldTop, 0));
        material.Set("_BottomPosition", new Vector4(WorldBottom, 0));
        material.Set("_FadeBlendEndPosition", new Vector4(Vector3.Lerp(clipping, WorldBottom, m_fadeBlendPositionRate), 0));
    }
}
