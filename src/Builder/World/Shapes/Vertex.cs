namespace Ardo.Builder.World;

/// <summary>A vertex with everything that lighting and animation need. Models have colours instead of textures.</summary>
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector3 Color;

    /// <summary>Baked ambient occlusion, from 0 (dark) to 1 (open).</summary>
    public float Shade;

    /// <summary>How much the surface glows: up to .25 for surfaces lit by the object's own lantern, .5 for a window, 1 for a lantern.</summary>
    public float Glow;

    public float Sway;
    public TintedPart Mark;
    public BoneWeights Bind;
    public bool CastsNoShade;

    /// <summary>Whether lower levels of detail keep the triangle unchanged.</summary>
    public bool Kept;
}

/// <summary>Parts whose colours the player chooses.</summary>
public enum TintedPart
{
    None = 0,
    Hair = 1,
    Skin = 2,
    Iris = 3,
}

/// <summary>The one or two bones that move a vertex. Weight is that of the first bone.</summary>
public readonly record struct BoneWeights(int First, int Second, float Weight)
{
    public static BoneWeights To(int bone) => new(bone, bone, 1);
}
