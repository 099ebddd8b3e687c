/*
 * Drives the material of one warning area. OnEnabled gives the renderer its own material, the
 * setters write colours and clipping into it, and Update lowers the blend weight until the
 * lifetime is over and destroys the node. The setters skip a missing material silently, so they
 * have an effect only after OnEnabled.
 */
using action_meta;

namespace Ardo.Combat;

/// <summary>Colours the warning area of an attack on the ground, fades it until the attack hits, and then removes it.</summary>
public sealed class SkillGuideEffect : Component
{
    const string SHADER = "guide";

    public Color m_normalBaseColor = new(0.93f, 0.27f, 0.16f, 0.45f);
    public Color m_normalOutlineColor = new(1, 0.66f, 0.35f);
    public Color m_specialBaseColor = new(0.8f, 0.2f, 0.55f, 0.45f);
    public Color m_specialOutlineColor = new(1, 0.62f, 0.88f);
    public Color m_buffBaseColor = new(0.25f, 0.72f, 0.42f, 0.45f);
    public Color m_buffOutlineColor = new(0.72f, 1, 0.76f);
    public Color m_debuffBaseColor = new(0.45f, 0.3f, 0.85f, 0.45f);
    public Color m_debuffOutlineColor = new(0.8f, 0.7f, 1);

    Material? m_skillGuideEffectMaterial;
    float m_lifeTime, m_elapsedTime;
    double m_begun;
    float m_startOffset = 1;

    /// <summary>Seconds until the attack hits.</summary>
    public float LifeTime
    {
        // Also takes the start time, so the fade counts from this assignment and not from the
        // node's creation.
        set => (m_lifeTime, m_begun) = (value, Clock.WallTime);
    }

    public void SetGuideType(GuideType_e guideType)
    {
        (Color inside, Color outline) = guideType switch
        {
            GuideType_e.Debuff => (m_debuffBaseColor, m_debuffOutlineColor),
            GuideType_e.Buff => (m_buffBaseColor, m_buffOutlineColor),
            GuideType_e.Special => (m_specialBaseColor, m_specialOutlineColor),
            _ => (m_normalBaseColor, m_normalOutlineColor),
        };
        m_skillGuideEffectMaterial?.Set("_Color", inside);
        m_skillGuideEffectMaterial?.Set("_OutLineColor", outline);
    }

    /// <summary>Hides the part of the area that lies within <paramref name="near"/> metres of <paramref name="originPos"/>.</summary>
    public void EnableDistanceClip(float near, float far, Vector3 originPos)
    {
        // Near 2 and far 8 give 0.75, so the fade starts at 0.75 instead of 1.
        m_startOffset = 1 - (near / far);
        m_skillGuideEffectMaterial?.Set("_ClipParams", new Vector4(originPos, near));
        m_skillGuideEffectMaterial?.Switch("CUTOFF", true);
    }

    protected override void OnEnabled()
    {
        // The null check keeps the material when the node is enabled again, and with it the
        // colours and clipping already set.
        if (m_skillGuideEffectMaterial is null && Node.Get<MeshRenderer>() is { } renderer) renderer.Material = m_skillGuideEffectMaterial = new(SHADER);
    }

    protected override void Update()
    {
        // Tests the time of the previous update, so weight 0 is set once before the node goes. A
        // lifetime of 0 ends here, before the division below.
        if (m_elapsedTime >= m_lifeTime)
        {
            Node.Destroy();
            return;
        }
        // The cap keeps the weight from falling below 0 and lets the elapsed time reach exactly
        // the value tested above.
        m_elapsedTime = (float)Math.Min(Clock.WallTime - m_begun, m_lifeTime);
        m_skillGuideEffectMaterial?.Set("_GradationBlendWeight", (1 - (m_elapsedTime / m_lifeTime)) * m_startOffset);
    }
}
