namespace Ardo.Builder.World;

/// <summary>The content of a model file: a tree of nodes, the meshes on them, and the clips that move them.</summary>
public sealed class Model(string name)
{
    public string Name => name;

    /// <summary>Whether the file holds the model turned by 180 degrees. Units are built facing +z, but the game turns every unit around.</summary>
    public bool TurnedRound { get; init; }

    public float Scale { get; set; } = 1;

    /// <summary>Radius and height of the area that reacts to the pointer, for characters that the player selects by clicking; null for others.</summary>
    public (float Radius, float Height)? Touch { get; init; }

    /// <summary>Nodes with their positions in the model, parents before children. A parent of -1 is the model itself.</summary>
    public List<Bone> Nodes { get; } = [];

    public List<ModelMesh> Meshes { get; } = [];
    public List<BakedClip> Clips { get; } = [];
}

/// <summary>A mesh in several levels of detail, from near to far.</summary>
public sealed record ModelMesh(string Name, params MeshBuilder[] Versions)
{
    /// <summary>
    /// Index of the node to which the mesh is attached, or -1 for the model itself. Skinned meshes ignore it and move with the bones of their vertices.
    /// </summary>
    public int Node { get; init; } = -1;

    public bool Skinned { get; init; }

    /// <summary>
    /// The kind of surface, which selects the shader: "character", "prop", "leaves", "grass", "ground", "water", "beam" or "glow" (discs whose vertices share
    /// one position).
    /// </summary>
    public string Surface { get; init; } = "prop";

    /// <summary>The original colours of hair, skin and iris, which the player's colours replace; null if the mesh has no such parts.</summary>
    public (Vector3 Hair, Vector3 Skin, Vector3 Iris)? Painted { get; init; }

    /// <summary>Returns a mesh that moves with the bones of a unit, and its lower levels of detail with the given numbers of triangles.</summary>
    /// <param name="importance">How important a vertex is when the mesh is simplified.</param>
    public static ModelMesh Character(string name, MeshBuilder near, (int Middle, int Far, int Farthest) triangles, Func<Vertex, float> importance)
    {
        MeshBuilder Less(int target, float crease) => Simplifier.Reduce(near, target, crease, 1.5f, importance);
        return new(name, near, Less(triangles.Middle, 80), Less(triangles.Far, 100), Less(triangles.Farthest, 180)) { Skinned = true, Surface = "character" };
    }
}

/// <summary>A clip as evenly spaced samples. The last sample is at the end of the clip.</summary>
public sealed record BakedClip(string Name, float Length, bool Loop, int Samples, List<Track> Tracks)
{
    /// <summary>Texts that the game gets while the clip plays, each with its time in seconds.</summary>
    public IReadOnlyList<(float Time, string Text)> Events { get; init; } = [];
}

/// <summary>
/// The movement of a node relative to its parent. Each array has one value for each sample of the clip, or two equal ones if nothing changes.
/// </summary>
public sealed record Track(int Node)
{
    public Quaternion[]? Rotations { get; init; }
    public Vector3[]? Positions { get; init; }
    public Vector3[]? Scales { get; init; }
}
