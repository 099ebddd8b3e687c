namespace Ardo.Builder.World;

/// <summary>What stands in one model file: a tree of nodes, meshes on them and clips that move them.</summary>
public sealed class Model(string name)
{
    public string Name => name;

    /// <summary>
    /// Figures are built looking forward (+z) and stand in their files looking back, because the game turns every unit round.
    /// </summary>
    public bool TurnedRound { get; init; }

    public float Scale { get; set; } = 1;

    /// <summary>Half the width and the height of what a pointer touches, for figures that one chooses among.</summary>
    public (float Radius, float Height)? Touch { get; init; }

    /// <summary>Nodes with their places in the model, parents first; a parent of -1 is the model itself.</summary>
    public List<Bone> Nodes { get; } = [];

    public List<ModelMesh> Meshes { get; } = [];
    public List<BakedClip> Clips { get; } = [];
}

/// <summary>One thing that is drawn, in versions from near to far.</summary>
public sealed record ModelMesh(string Name, params MeshBuilder[] Versions)
{
    /// <summary>The node that carries it, or -1 for the model itself; skinned meshes move with their corners' bones instead.</summary>
    public int Node { get; init; } = -1;

    public bool Skinned { get; init; }

    /// <summary>The kind of surface: "character", "prop", "leaves", "grass", "ground", "water", "beam" or "glow" (discs whose corners share a place).</summary>
    public string Surface { get; init; } = "prop";

    /// <summary>The colours in which hair, skin and iris are painted, so that a player's own can replace them.</summary>
    public (Vector3 Hair, Vector3 Skin, Vector3 Iris)? Painted { get; init; }
}

/// <summary>A clip as evenly spaced samples; the last one ends the clip.</summary>
public sealed record BakedClip(string Name, float Length, bool Loop, int Samples, List<Track> Tracks);

/// <summary>How one node moves against its parent: as many values as the clip has samples, or two for what stays as it is.</summary>
public sealed record Track(int Node)
{
    public Quaternion[]? Rotations { get; init; }
    public Vector3[]? Positions { get; init; }
    public Vector3[]? Scales { get; init; }
}
