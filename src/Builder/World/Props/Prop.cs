using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Ardo.Builder.World;

/// <summary>Something that stands in the world, in three versions from near to far, or four.</summary>
public sealed record Prop(string Name, MeshBuilder Near, MeshBuilder Middle, MeshBuilder Far)
{
    /// <summary>Stands for everything where only the ground counts.</summary>
    public static Prop None { get; } = new("", new(), new(), new());

    /// <summary>What is left of it on the horizon.</summary>
    public MeshBuilder? Farthest { get; init; }

    /// <summary>Walls and the like: the camera stays on the player's side of them.</summary>
    public bool HidesView { get; init; }

    /// <summary>Trees and cloth: they can be seen through while they hide somebody.</summary>
    public bool SeeThrough { get; init; }

    /// <summary>The upright part that stops the camera, where twigs and lanterns shall not.</summary>
    public (float Radius, float Height)? Trunk { get; init; }

    /// <summary>Particles that belong to it, and where they begin.</summary>
    public (string Name, Vector3 From)? Effect { get; init; }

    /// <summary>Nobody steps nearer than this, though nothing stands there that would stop him: fire.</summary>
    public float Hot { get; init; }

    /// <summary>Up to this height over the ground its own top is what one sits or stands on, and what the light falls on.</summary>
    public float Carries { get; init; }

    /// <summary>It has its own light at every hour.</summary>
    public bool Shines { get; init; }

    /// <summary>The light that it throws on the ground at night, and how far, where that isn't lamplight.</summary>
    public (Vector3 Color, float Reach)? Pool { get; init; }

    public float Height => Near.Vertices.Count == 0 ? 0 : Near.Vertices.Max(v => v.Position.Y);

    public IReadOnlyList<(Vector3 Position, float Size)> Lamps => Near.Lamps;

    /// <summary>The shader that draws it.</summary>
    public string Surface => Shines ? "unlit" : Near.Vertices.Exists(v => v.Sway > 0) ? "leaves" : "prop";

    /// <summary>A stamp of what matters to the places in which it stands: their ground, light and map stay as they are while this does.</summary>
    public string PlaceStamp()
    {
        var (color, reach) = Pool ?? default;
        Vector3[] seen =
        [
            .. Middle.Vertices.SelectMany<Vertex, Vector3>(v => [v.Position, v.Color, new(v.Shade)]),
            .. Lamps.SelectMany<(Vector3 Position, float Size), Vector3>(lamp => [lamp.Position, new(lamp.Size)]),
            new(Carries, HidesView ? 1 : 0, reach), color,
        ];
        return Convert.ToHexString(SHA256.HashData(MemoryMarshal.AsBytes(seen.AsSpan())));
    }

    public Model ToModel()
    {
        var model = new Model(Name);
        MeshBuilder[] versions = Farthest == null ? [Near, Middle, Far] : [Near, Middle, Far, Farthest];
        model.Meshes.Add(new(Name, versions) { Surface = Surface });
        return model;
    }
}
