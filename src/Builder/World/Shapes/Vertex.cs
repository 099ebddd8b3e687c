namespace Ardo.Builder.World;

/// <summary>One corner of a triangle with everything that light and movement need; things have no textures.</summary>
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector3 Color;

    /// <summary>Baked shade; 1 is open.</summary>
    public float Shade;

    /// <summary>Up to .25 lamplight of an own lantern ÷ 4, .5 a window, 1 a lantern.</summary>
    public float Glow;

    public float Sway;
    public TintedPart Mark;
    public BoneWeights Bind;
    public bool CastsNoShade;

    /// <summary>Far versions leave it as it is: a pane without one of its corners is a shard.</summary>
    public bool Kept;
}

/// <summary>What a player's own colours replace.</summary>
public enum TintedPart
{
    None = 0,
    Hair = 1,
    Skin = 2,
    Iris = 3,
}

/// <summary>The one or two bones that carry a corner; Weight belongs to the first.</summary>
public readonly record struct BoneWeights(int First, int Second, float Weight)
{
    public static BoneWeights To(int bone) => new(bone, bone, 1);
}
