using Ardo.Assets;

namespace Ardo.Options;

/// <summary>Effects out of the pool that hang on a body for as long as their wearer wants.</summary>
public static class AttachedEffects
{
    /// <summary>None without a path or a place, or when there is no such effect.</summary>
    public static Node? Attach(string? path, Node? mount)
    {
        if (string.IsNullOrEmpty(path) || mount is null) return null;
        if (RuntimeObjectManager.Instance?.New<Node>(path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Effect) is not { } effect)
            return null;
        // It may have been played before, and would end by itself.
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
