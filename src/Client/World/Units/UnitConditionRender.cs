/*
 * Lights up a unit's body for one condition by setting three shader values on its renderers. Of
 * creates the object, or gives null for a state without a look; Start brings the one-time changes,
 * SetupMaterials paints the light and End puts the plain values back. The strength is taken from
 * the clock at each SetupMaterials, so the light only moves on if that is called repeatedly.
 * Conditions on the same unit write to the same materials, so the last one painted is the one that
 * shows.
 */
using System.Collections.Frozen;
using ardo_define;
using Ardo.Assets;
using buff_meta;

namespace Ardo.World;

/// <summary>How a condition shows on a body: a light over all its materials that comes up once or pulses.</summary>
public sealed class UnitConditionRender
{
    const float FADE_IN_OUT_DURATION = 0.3f, START_BLENDING_DURATION = 0.5f, PLAIN_INTENSITY = 1.1f;
    const string MATCAP = "bundle/unit/condition_mat_texture/{0}_matcap", ICE_BREAKS = "bundle/effect/prefabs/common/fx_icebrack_01";

    /// <summary>
    /// _END stands for the berserker look. Its texture name is empty, which makes SetupMaterials
    /// take the texture path from the buff's row instead.
    /// </summary>
    static readonly FrozenDictionary<StatType_e, Look> s_Looks = new Dictionary<StatType_e, Look>
    {
        [StatType_e.State_Freezing] = new(EConditionPriority.SURFACE_SHADER_FREEZING, "ice", 1.2f, 0, 1, Pulses: false),
        [StatType_e.State_Slow] = new(EConditionPriority.SURFACE_SHADER_SLOW, "slow", 1.2f, 0.15f, 1.5f, Pulses: true),
        [StatType_e.State_Shock] = new(EConditionPriority.SURFACE_SHADER_ELECTRIC_SHOCK, "electric_shock", 0, 0, 3, Pulses: true),
        [StatType_e.State_Silence] = new(EConditionPriority.SURFACE_SHADER_SILENCE, "silence", 1.2f, 0.15f, 1.5f, Pulses: true),
        [StatType_e._END] = new(EConditionPriority.SURFACE_SHADER_BERSERKER, "", 0.5f, 0, 1, Pulses: false),
    }.ToFrozenDictionary();

    readonly UnitController m_UnitController;
    readonly buff_data m_BuffMeta;
    readonly Look m_Look;
    /// <summary>
    /// The light's time runs from construction, not from Start.
    /// </summary>
    readonly float m_fBegan = Clock.Time;

    Texture? m_conditionTexture;
    bool m_bLoaded;
    Node? m_attachEffect;

    UnitConditionRender(StatType_e type, Look look, UnitController unit, buff_data row) => (p_StatType, m_Look, m_UnitController, m_BuffMeta) = (type, look, unit, row);

    /// <summary>The lowest is seen before the others.</summary>
    public enum EConditionPriority
    {
        SURFACE_SHADER_FREEZING = 0,
        SURFACE_SHADER_SLOW = 1,
        SURFACE_SHADER_ELECTRIC_SHOCK = 2,
        SURFACE_SHADER_SILENCE = 3,
        SURFACE_SHADER_BERSERKER = 4,
    }

    public EConditionPriority p_Priority => m_Look.Priority;

    public StatType_e p_StatType { get; }

    float m_conditionTexAddedPower
    {
        get
        {
            float time = Clock.Time - m_fBegan;
            // A pulse rises for 0.3 seconds and falls for 0.3. For State_Slow, 0.15 seconds give
            // part 0.5 and a power of 0.15 + 1.35 * 0.5 = 0.825; at 0.3 it peaks at 1.5, and at
            // 0.6 it is back at 0.15. Without pulses the part climbs to 1 within half a second and
            // stays there.
            float part = m_Look.Pulses ? 1 - MathF.Abs(1 - time / FADE_IN_OUT_DURATION % 2) : Math.Min(1, time / START_BLENDING_DURATION);
            return m_Look.From + (m_Look.To - m_Look.From) * part;
        }
    }

    /// <summary>The picture of the light, how much stays of the body's own colours, and between what the light moves.</summary>
    readonly record struct Look(EConditionPriority Priority, string Texture, float Intensity, float From, float To, bool Pulses);

    /// <summary>None for a state that doesn't show.</summary>
    public static UnitConditionRender? Of(StatType_e type, UnitController unit, buff_data row) => s_Looks.TryGetValue(type, out Look look) ? new(type, look, unit, row) : null;

    public void Start()
    {
        if (p_StatType == StatType_e.State_Freezing) m_UnitController.p_UnitAnimation.ActionPause();
        // Only the berserker look brings an effect of its own here, and only if the row names one.
        if (p_StatType != StatType_e._END || m_UnitController.p_UnitParts is not { } parts || string.IsNullOrEmpty(m_BuffMeta.EffectPath)) return;
        m_attachEffect = RuntimeObjectManager.Instance?.New<Node>(m_BuffMeta.EffectPath, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Effect);
        m_attachEffect?.SetParent(parts.Node, keepWorld: false);
    }

    /// <summary>Gives the body its own look back. Who is still frozen by something else stays so.</summary>
    public void End(bool bGoesOn)
    {
        if (m_attachEffect.Live() is { } effect) RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Effect, effect, bPool: true);
        m_attachEffect = null;
        if (p_StatType == StatType_e.State_Freezing && !bGoesOn) Thaw();
        // Also runs when another freeze goes on, so a condition that remains has to be painted
        // again through SetupMaterials.
        Paint(PLAIN_INTENSITY, 0, null);
    }

    public void SetupMaterials()
    {
        // The flag is set before loading, so a texture that can't be loaded is tried once and not
        // at every call.
        if (!m_bLoaded)
        {
            m_bLoaded = true;
            m_conditionTexture = RuntimeObjectManager.Instance?.Load<Texture>(m_Look.Texture.Length > 0 ? string.Format(MATCAP, m_Look.Texture) : m_BuffMeta.TexturePath, bErrorLog: true);
        }
        Paint(m_Look.Intensity, m_conditionTexAddedPower, m_conditionTexture);
    }

    void Thaw()
    {
        if (!m_UnitController.p_UnitAnimation.IsPaused) return;
        m_UnitController.p_UnitAnimation.ActionResume();
        // The animation has to resume for a dead unit too, but forcing Idle on it would take it
        // out of its death state.
        if (m_UnitController.p_UnitState.IsDead()) return;
        m_UnitController.p_UnitState.ChangeState(UnitState.eSTATE.Idle, bForce: true);
        if (m_UnitController.p_UnitParts?.p_dummy_center is { } center) m_UnitController.p_UnitRender.PlayAt(ICE_BREAKS, center.Position);
    }

    void Paint(float intensity, float power, Texture? texture)
    {
        foreach (Renderer renderer in m_UnitController.p_UnitRender.p_Renderers)
        {
            // A renderer that no longer exists gives null here, which is skipped just like a
            // material without the condition shader's property.
            if (renderer.Live()?.SharedMaterial.Has("_ConditionPower") != true) continue;
            renderer.Material.Set("_MainTexIntensity", intensity);
            renderer.Material.Set("_ConditionPower", power);
            renderer.Material.Set("_ConditionMatCap", texture);
        }
    }
}
