namespace Ardo.Builder.World;

/// <summary>Something that stands in the world, in three versions from near to far.</summary>
public sealed record Thing(string Name, MeshBuilder Near, MeshBuilder Middle, MeshBuilder Far)
{
    /// <summary>Stands for everything where only the ground counts.</summary>
    public static Thing None { get; } = new("", new(), new(), new());

    /// <summary>Walls and the like: the camera stays on the player's side of them.</summary>
    public bool HidesView { get; init; }

    /// <summary>Particles that belong to it, and where they begin.</summary>
    public (string Name, Vector3 From)? Effect { get; init; }

    public IReadOnlyList<(Vector3 Position, float Size)> Lamps => Near.Lamps;

    public Model ToModel()
    {
        var model = new Model(Name);
        bool sways = Near.Vertices.Exists(v => v.Sway > 0);
        model.Meshes.Add(new(Name, Near, Middle, Far) { Surface = sways ? "leaves" : "prop" });
        return model;
    }
}
