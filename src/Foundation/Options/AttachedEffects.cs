using Ardo.Assets;

namespace Ardo.Options;

/// <summary>Pooled effects that stay attached to a node until they are removed.</summary>
public static class AttachedEffects
{
    /// <summary>Attaches an effect. Returns null without a path or a node, or if there is no such effect.</summary>
    public static Node? Attach(string? path, Node? mount)
    {
        if (string.IsNullOrEmpty(path) || mount is null) return null;
        if (RuntimeObjectManager.Instance?.New<Node>(path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Effect) is not { } effect)
            return null;
        // A pooled effect may still have a timer from an earlier use, which would end the effect too early.
        effect.Get<FxClear>()?.Enabled = false;
        effect.SetParent(mount, keepWorld: false);
        (effect.LocalPosition, effect.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        return effect;
    }

    public static void Remove(ref Node? effect)
    {
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Effect, effect, bPool: true);
        effect = null;
    }
}
