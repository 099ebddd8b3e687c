using ardo_msg_buff;
using Ardo.Assets;
using buff_meta;

namespace Ardo.World;

/// <summary>What one buff shows on one unit: an effect at its place on the body, and its conditions.</summary>
public sealed class UnitBuff
{
    readonly UnitController m_UnitController;
    readonly buff_info2 m_BuffInfo;

    Node? m_attachEffect;

    public UnitBuff(UnitController unitObj, buff_info2 buffInfo, buff_data row)
    {
        (m_UnitController, m_BuffInfo, p_BuffMeta) = (unitObj, buffInfo, row);
        attachEffect();
        foreach (buff_effect effect in buffInfo.Effects ?? []) unitObj.p_UnitRender.OnAttachBuffEffect(effect.Type, row);
    }

    public buff_data p_BuffMeta { get; }

    public void release()
    {
        foreach (buff_effect effect in m_BuffInfo.Effects ?? []) m_UnitController.p_UnitRender.OnDetachBuffEffect(effect.Type);
        if (m_attachEffect.Live() is { } shown) RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Effect, shown, bPool: true);
        m_attachEffect = null;
    }

    void attachEffect()
    {
        if (string.IsNullOrEmpty(p_BuffMeta.EffectPath) || getAttachTransform() is not { } place) return;
        m_attachEffect = RuntimeObjectManager.Instance?.New<Node>(p_BuffMeta.EffectPath, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Effect);
        m_attachEffect?.SetParent(place, keepWorld: false);
    }

    Node? getAttachTransform() => p_BuffMeta.Attachposition switch
    {
        AttachPosition_e.Vertex => m_UnitController.p_UnitParts?.p_dummy_center,
        AttachPosition_e.Head => m_UnitController.p_UnitParts?.p_dummy_top,
        AttachPosition_e.Ground => m_UnitController.p_UnitParts?.p_dummy_bottom,
        _ => null,
    };
}
