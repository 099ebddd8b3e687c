/*
 * Shows one buff on a unit from construction until release. The constructor attaches the buff's
 * effect to a point of the model and hands the stat effects one by one to the unit's p_UnitRender,
 * and release takes both back, so whoever creates the object has to call it.
 */
using ardo_define;
using ardo_msg_buff;
using Ardo.Options;
using buff_meta;

namespace Ardo.World;

/// <summary>The visible part of a buff on a unit: an effect on its body, and the looks of conditions.</summary>
public sealed class UnitBuff
{
    readonly UnitController m_UnitController;

    buff_info2? m_BuffInfo;
    Node? m_attachEffect;

    public UnitBuff(UnitController unitObj, buff_info2 buffInfo, buff_data row)
    {
        (m_UnitController, m_BuffInfo, p_BuffMeta) = (unitObj, buffInfo, row);
        attachEffect();
        foreach (buff_effect effect in buffInfo.Effects ?? []) onAttachBuff(effect, row);
    }

    public buff_data p_BuffMeta { get; }

    public void release()
    {
        // Reads the same buff info that the constructor went through. It becomes null afterwards,
        // so a second release detaches no condition twice.
        foreach (buff_effect effect in m_BuffInfo?.Effects ?? []) onDeatchBuff(effect.Type);
        m_BuffInfo = null;
        AttachedEffects.Remove(ref m_attachEffect);
    }

    void onAttachBuff(buff_effect buffEffect, buff_data buffMetaData) =>
        m_UnitController.p_UnitRender.OnAttachBuffEffect(buffEffect.Type, buffMetaData);

    void onDeatchBuff(StatType_e type) => m_UnitController.p_UnitRender.OnDetachBuffEffect(type);

    void attachEffect() => m_attachEffect = AttachedEffects.Attach(p_BuffMeta.EffectPath, getAttachTransform());

    /// <summary>
    /// Any other position gives null, as does a unit without parts.
    /// </summary>
    Node? getAttachTransform() => p_BuffMeta.Attachposition switch
    {
        AttachPosition_e.Vertex => m_UnitController.p_UnitParts?.p_dummy_center,
        AttachPosition_e.Head => m_UnitController.p_UnitParts?.p_dummy_top,
        AttachPosition_e.Ground => m_UnitController.p_UnitParts?.p_dummy_bottom,
        _ => null,
    };
}
