/*
 * Dims the main texture from 1.1 to 0.5 and lets the added light rise once from construction,
 * while the effect node is attached separately in Start and removed in End.
 */
using ardo_define;
using Ardo.Options;
using buff_meta;

namespace Ardo.World;

/// <summary>A berserker's body glows darkly, with an effect around it.</summary>
public sealed class UnitConditionRender_Berserker : UnitConditionRender_Flicker
{
    Node? m_attachEffect;

    public UnitConditionRender_Berserker(buff_data buffMeta, UnitController target)
        : base(buffMeta, target, peak: 1)
    {
        (p_StatType, p_Priority) = (StatType_e._END, EConditionPriority.SURFACE_SHADER_BERSERKER);
        (m_conditionTexturePath, m_mainTextureIntencity) = (buffMeta.TexturePath ?? "", 0.5f);
        Rise();
    }

    public override void Start() => m_attachEffect = AttachedEffects.Attach(m_BuffMeta.EffectPath, m_UnitController.p_UnitParts?.Node);

    public override void End()
    {
        AttachedEffects.Remove(ref m_attachEffect);
        // Stops the tween begun in the constructor, then repaints the materials with normal
        // intensity and no light.
        base.End();
    }
}
