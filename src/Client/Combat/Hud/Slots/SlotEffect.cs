using Ardo.Assets;
using Ardo.Options;

namespace Ardo.Combat;

/// <summary>Plays effects on top of a slot's icon.</summary>
static class SlotEffect
{
    /// <summary>Plays an effect that ends by itself.</summary>
    public static void Play(ISlot slot, string strPath) => Lift(slot, EffectManager.Instance.PlayEffect(
        new(strPath, EffectPlayTypes.Oneshot, slot.Node, default, default, default, 0, bAttached: true, bUIEffect: true),
        busePatch: true, alwaysPlay: true));

    /// <summary>Starts an effect that plays until <see cref="GiveBack"/>. Returns null when its template is missing.</summary>
    public static Node? Take(ISlot slot, string strPath)
    {
        Node? effect = RuntimeObjectManager.Instance?.New<Node>(strPath, default, Quaternion.Identity, eOBJECT_TYPE.Effect);
        Lift(slot, effect);
        return effect;
    }

    public static void GiveBack(ref Node? effect)
    {
        if (effect is not null) RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Effect, effect, bPool: true);
        effect = null;
    }

    static void Lift(ISlot slot, Node? effect)
    {
        if (effect is null) return;
        effect.Active = true;
        Util.setParents(effect, slot.Node, isSameLayer: true);
        foreach (Widget part in effect.GetAll<Widget>(below: true, inactive: true)) part.Depth = slot.m_parts.m_Icon.Depth + 1;
    }
}
