using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Ardo.Builder.World;

/// <summary>An object that can be placed in the world, in three or four levels of detail.</summary>
public sealed record Prop(string Name, MeshBuilder Near, MeshBuilder Middle, MeshBuilder Far)
{
    /// <summary>An empty prop, used where only the ground of a place is needed.</summary>
    public static Prop None { get; } = new("", new(), new(), new());

    /// <summary>An additional level of detail for objects on the horizon; null if there is none.</summary>
    public MeshBuilder? Farthest { get; init; }

    /// <summary>Whether the camera stays on the player's side of the object, as with walls.</summary>
    public bool HidesView { get; init; }

    /// <summary>Whether the object becomes transparent while it hides the player, as with trees and cloth.</summary>
    public bool SeeThrough { get; init; }

    /// <summary>The cylinder that stops the camera, so that branches and lanterns outside of it don't; null if the whole mesh stops the camera.</summary>
    public (float Radius, float Height)? Trunk { get; init; }

    /// <summary>The particle effect that belongs to the object, and its position.</summary>
    public (string Name, Vector3 From)? Effect { get; init; }

    /// <summary>Radius in metres around the object in which units can't walk, for example because of a fire's heat; 0 for none.</summary>
    public float Clearance { get; init; }

    /// <summary>
    /// Height above the ground up to which units can stand or sit on the object; 0 if they can't. The light map then holds the light on the object's top
    /// instead of that on the ground below.
    /// </summary>
    public float Carries { get; init; }

    /// <summary>Whether the object is drawn unlit, so that it looks the same at any time of day.</summary>
    public bool Shines { get; init; }

    /// <summary>
    /// Colour and radius of the light that the object casts on the ground at night; null if it casts none, or only the light of its lanterns.
    /// </summary>
    public (Vector3 Color, float Reach)? Pool { get; init; }

    public float Height => Near.Vertices.Count == 0 ? 0 : Near.Vertices.Max(v => v.Position.Y);

    public IReadOnlyList<(Vector3 Position, float Size)> Lamps => Near.Lamps;

    /// <summary>The name of the shader.</summary>
    public string Surface => Shines ? "unlit" : Near.Vertices.Exists(v => v.Sway > 0) ? "leaves" : "prop";

    /// <summary>
    /// Returns a hash of everything that influences the ground, light map and map data of a place with this object. They are only remade when the hash changes.
    /// </summary>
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
