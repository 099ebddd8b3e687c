using ardo_define;
using Ardo.Assets;
using buff_meta;

namespace Ardo.World;

/// <summary>The look of a unit with a condition such as freezing: a light from a texture, which is added to all its materials.</summary>
public abstract class UnitConditionRender(buff_data buffMeta, UnitController target)
{
    protected const float FADE_IN_OUT_DURATION = 0.3f, START_BLENDING_DURATION = 0.5f;
    protected const string MATCAP_PATH = "bundle/unit/condition_mat_texture/";

    const float PLAIN_INTENSITY = 1.1f;

    protected readonly buff_data m_BuffMeta = buffMeta;
    protected readonly UnitController m_UnitController = target;

    protected Tween? m_Tween;
    protected float m_conditionTexAddedPower, m_mainTextureIntencity = 1.2f;

    /// <summary>The path of the condition's texture. Cleared when the texture has been requested, so that a missing texture causes only one error.</summary>
    protected string m_conditionTexturePath = "";

    readonly List<Renderer> m_Renderers = target.p_UnitRender.p_Renderers;

    Texture? m_conditionTexture;

    /// <summary>If a unit has several conditions, the one with the lowest value is visible.</summary>
    public enum EConditionPriority
    {
        SURFACE_SHADER_FREEZING = 0,
        SURFACE_SHADER_SLOW = 1,
        SURFACE_SHADER_ELECTRIC_SHOCK = 2,
        SURFACE_SHADER_SILENCE = 3,
        SURFACE_SHADER_BERSERKER = 4,
        NOT_SHADER = 100,
    }

    public EConditionPriority p_Priority { get; protected init; } = EConditionPriority.NOT_SHADER;

    public StatType_e p_StatType { get; protected init; }

    /// <summary>Called when the condition begins, for further effects on the unit.</summary>
    public virtual void Start()
    {
    }

    /// <summary>Restores the unit's normal look.</summary>
    public virtual void End()
    {
        m_Tween?.Stop();
        (m_Tween, m_conditionTexture, m_conditionTexAddedPower) = (null, null, 0);
        ResetMaterials();
    }

    public virtual void SetupMaterials()
    {
        if (m_conditionTexturePath.Length > 0)
            (m_conditionTexture, m_conditionTexturePath) = (RuntimeObjectManager.Instance?.Load<Texture>(m_conditionTexturePath), "");
        // Without a texture the light would be plain white.
        Paint(m_mainTextureIntencity, m_conditionTexture is null ? 0 : m_conditionTexAddedPower, m_conditionTexture);
    }

    public virtual void ResetMaterials() => Paint(PLAIN_INTENSITY, 0, null);

    void Paint(float intensity, float power, Texture? texture)
    {
        m_Renderers.Paint("_MainTexIntensity", intensity);
        m_Renderers.Paint("_ConditionPower", power);
        m_Renderers.Paint("_ConditionMatCap", texture);
    }
}
