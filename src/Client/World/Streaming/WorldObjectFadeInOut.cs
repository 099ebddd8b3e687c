using static Ardo.World.WorldPropObject;

namespace Ardo.World;

/// <summary>Fades an object of the world in from the ground upwards, out again, or makes it transparent.</summary>
public sealed class WorldObjectFadeInOut : Component
{
    const string SHADER = "ardo/worldModelFadeInOut", TREE_SHADER = "ardo/worldModelFadeInOut_Tree";

    /// <summary>The material for transitions; null before the first one.</summary>
    public Material? m_targetObjectMaterial;

    /// <summary>The opacity while the object fades in or out, and while it is transparent.</summary>
    public float m_fadeBaseAlpha = 0.7f, m_transparentAlpha = 0.3f;

    public float m_alphaPassDuration = 0.5f, m_clippingPassDuration = 1.5f;

    /// <summary>The height of the soft edge, as a share of the object's height.</summary>
    public float m_fadeBlendPositionRate = 0.2f;

    Vector3 m_top, m_bottom;
    MeshRenderer? m_meshRenderer;
    Material? m_originMaterial, m_fadeMaterial;
    WorldPropObject? m_worldPropComponent;
    Tween? currentTweener;

    /// <summary>The wanted and the current opacity.</summary>
    float m_alpha = 1, currentAlpha = 1;

    /// <summary>Only the part of the object below this point is visible.</summary>
    Vector3 currentClipping;

    public enum EState
    {
        ACTIVE,
        INACTIVE,
        TRANSPARENT,
        OPAQUE,
        PROCESS_FADE_IN_ALPHA_PASS,
        PROCESS_FADE_OUT_ALPHA_PASS,
        PROCESS_FADE_IN_PLANE_CLIPPING_PASS,
        PROCESS_FADE_OUT_PLANE_CLIPPING_PASS,
        PROCESS_TO_TRANSPARENT_PASS,
        PROCESS_TO_OPAQUE_PASS,
    }

    /// <summary>The current transition, or the result of the last one.</summary>
    public EState State { get; private set; }

    /// <summary>The material without a transition; null before the first one.</summary>
    public Material? OriginMaterial => m_originMaterial;

    public Vector3 WorldTop => Node.ToWorld(m_top);

    public Vector3 WorldBottom => Node.ToWorld(m_bottom);

    public WorldPropObject? GetWorldProp() => m_worldPropComponent ??= Node.Get<WorldPropObject>();

    public void RequestFadeIn()
    {
        Prepare();
        currentAlpha = m_fadeBaseAlpha;
        Clip(EState.PROCESS_FADE_IN_PLANE_CLIPPING_PASS, WorldBottom, WorldTop);
    }

    public void RequestFadeOut()
    {
        Prepare();
        Change(EState.PROCESS_FADE_OUT_ALPHA_PASS, m_fadeBaseAlpha);
    }

    public void RequestTransparent()
    {
        Prepare();
        Change(EState.PROCESS_TO_TRANSPARENT_PASS, m_transparentAlpha);
    }

    public void RequestOpaque() => Change(EState.PROCESS_TO_OPAQUE_PASS, 1);

    protected override void OnCreated() => m_meshRenderer = Node.Get<MeshRenderer>();

    protected override void OnDestroyed() => currentTweener?.Stop();

    /// <summary>Gives the object its own material, which can show it partly and transparently.</summary>
    void Prepare()
    {
        if (m_meshRenderer is null)
        {
            Debug.Log("Dont have renderer or material! plz fix this!!: " + Node.Name);
            return;
        }
        m_originMaterial ??= m_meshRenderer.SharedMaterial;
        m_fadeMaterial ??=
            new(m_originMaterial) { Shader = m_originMaterial.Shader is "leaves" or "ardo/background/Tree" ? TREE_SHADER : SHADER };
        // The object was opaque as long as it had the shared material.
        if (m_meshRenderer.SharedMaterial != m_fadeMaterial) currentAlpha = 1;
        m_meshRenderer.SharedMaterial = m_targetObjectMaterial = m_fadeMaterial;
        Bounds box = m_meshRenderer.Mesh?.Bounds ?? default;
        Vector3 height = box.Size with { X = 0, Z = 0 };
        (m_bottom, m_top) = (box.Center - height, box.Center + height * (1 + 2 * m_fadeBlendPositionRate));
    }

    void Clip(EState pass, Vector3 from, Vector3 to)
    {
        currentTweener?.Stop();
        (State, currentTweener) = (pass, Tween.Run(this, from, to, m_clippingPassDuration, ShowBelow, OnPassEnd));
        ShowBelow(from);
    }

    void Change(EState pass, float alpha)
    {
        currentTweener?.Stop();
        m_alpha = alpha;
        (State, currentTweener) = (pass, Tween.Run(this, currentAlpha, m_alpha, m_alphaPassDuration, ShowWhole, OnPassEnd));
        ShowWhole(currentAlpha);
    }

    void OnPassEnd()
    {
        switch (State)
        {
            case EState.PROCESS_FADE_IN_PLANE_CLIPPING_PASS: Change(EState.PROCESS_FADE_IN_ALPHA_PASS, 1); break;
            case EState.PROCESS_FADE_IN_ALPHA_PASS: End(EState.ACTIVE, WorldPropState.FadeIn); break;
            case EState.PROCESS_FADE_OUT_ALPHA_PASS: Clip(EState.PROCESS_FADE_OUT_PLANE_CLIPPING_PASS, WorldTop, WorldBottom); break;
            case EState.PROCESS_FADE_OUT_PLANE_CLIPPING_PASS: End(EState.INACTIVE, WorldPropState.FadeOut); break;
            case EState.PROCESS_TO_TRANSPARENT_PASS: End(EState.TRANSPARENT, WorldPropState.Transparent); break;
            case EState.PROCESS_TO_OPAQUE_PASS: End(EState.OPAQUE, WorldPropState.Opaque); break;
        }
    }

    void End(EState state, WorldPropState ended)
    {
        (State, currentTweener) = (state, null);
        GetWorldProp()?.OnTransitionEnd(ended);
    }

    void ShowWhole(float alpha)
    {
        currentAlpha = alpha;
        ShowBelow(WorldTop);
    }

    void ShowBelow(Vector3 clipping)
    {
        currentClipping = clipping;
        if (m_targetObjectMaterial is not { } material) return;
        Vector4 clipParams = new(currentClipping, currentAlpha);
        material.Set("_ClipParams", clipParams);
        material.Set("_TopPosition", new Vector4(WorldTop, 0));
        material.Set("_BottomPosition", new Vector4(WorldBottom, 0));
        material.Set("_FadeBlendEndPosition", new Vector4(Vector3.Lerp(currentClipping, WorldBottom, m_fadeBlendPositionRate), 0));
    }
}
