using System.Runtime.InteropServices;

namespace Ardo.Builder.World;

/// <summary>
/// Builds a mesh from single triangles. New triangles take the current values of the fields below, such as Color, Glow and Bind. Each part of an object begins
/// with "int part = mesh.VertexCount" and ends with "mesh.Smooth(part, crease)".
/// </summary>
public sealed partial class MeshBuilder(int detail = 0)
{
    readonly Stack<Matrix4x4> places = new();

    /// <summary>The vertices. Each triangle has three of its own.</summary>
    public List<Vertex> Vertices { get; private set; } = [];

    /// <summary>Positions and sizes of the lanterns, which light their surroundings.</summary>
    public List<(Vector3 Position, float Size)> Lamps { get; } = [];

    /// <summary>The level of detail that is being built: 0 near, 1 middle, 2 far.</summary>
    public int Detail { get; } = detail;

    // These values are applied to new triangles.
    public Matrix4x4 Transform = Matrix4x4.Identity;
    public Vector3 Color = Vector3.One;
    public float Glow;
    public float Sway;
    public TintedPart Mark;
    public BoneWeights Bind = BoneWeights.To(0);

    /// <summary>Whether the triangles cast no baked shade. Used for small ornaments, which would leave dark spots on walls.</summary>
    public bool CastsNoShade;

    /// <summary>Whether lower levels of detail keep the triangles unchanged. Used for small flat parts such as panes, which would lose their shape.</summary>
    public bool Kept;

    /// <summary>Whether each row of a loft has a single colour instead of a gradient to the next row.</summary>
    public bool Crisp;

    public int VertexCount => Vertices.Count;

    public T ByDetail<T>(T near, T middle, T far) => Detail == 0 ? near : Detail == 1 ? middle : far;

    /// <summary>Builds an object three times, in levels of detail from near to far.</summary>
    public static MeshBuilder[] Versions(Action<MeshBuilder> build) =>
        [.. Enumerable.Range(0, 3).Select(detail =>
        {
            var mesh = new MeshBuilder(detail);
            build(mesh);
            return mesh;
        })];

    /// <summary>Applies an additional transformation to everything that is built until the next Pop.</summary>
    public void Push(Matrix4x4 place)
    {
        places.Push(Transform);
        Transform = place * Transform;
    }

    public void Pop() => Transform = places.Pop();

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3? colorA = null, Vector3? colorB = null, Vector3? colorC = null)
    {
        var first = colorA ?? Color;
        Vertices.Add(Corner(a, first));
        Vertices.Add(Corner(b, colorB ?? first));
        Vertices.Add(Corner(c, colorC ?? first));
    }

    public void Quad(
        Vector3 a, Vector3 b, Vector3 c, Vector3 d,
        Vector3? colorA = null, Vector3? colorB = null, Vector3? colorC = null, Vector3? colorD = null)
    {
        Triangle(a, b, c, colorA, colorB, colorC);
        Triangle(a, c, d, colorA, colorC ?? colorA, colorD ?? colorA);
    }

    public delegate void Change(ref Vertex v);

    /// <summary>Changes every vertex from index "part" on.</summary>
    public void Each(int part, Change change)
    {
        foreach (ref var v in CollectionsMarshal.AsSpan(Vertices)[part..])
            change(ref v);
    }

    /// <summary>Flips the triangles from index "part" on that don't face the wanted direction.</summary>
    public void FaceTowards(int part, Func<Vector3, Vector3> wanted)
    {
        for (int i = part; i < Vertices.Count; i += 3)
        {
            var (a, b, c) = (Vertices[i].Position, Vertices[i + 1].Position, Vertices[i + 2].Position);
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), wanted((a + b + c) / 3)) < 0)
                (Vertices[i + 1], Vertices[i + 2]) = (Vertices[i + 2], Vertices[i + 1]);
        }
    }

    public void FaceTowards(int part, Vector3 wanted) => FaceTowards(part, _ => wanted);

    /// <summary>Flips all triangles from index "part" on.</summary>
    public void FlipTriangles(int part)
    {
        for (int i = part; i < Vertices.Count; i += 3)
            (Vertices[i + 1], Vertices[i + 2]) = (Vertices[i + 2], Vertices[i + 1]);
    }

    public void Append(MeshBuilder other, Matrix4x4? place = null)
    {
        var m = place ?? Matrix4x4.Identity;
        foreach (var (position, size) in other.Lamps)
            Lamps.Add((Vector3.Transform(position, m), size));
        foreach (var vertex in other.Vertices)
        {
            var v = vertex;
            v.Position = Vector3.Transform(v.Position, m);
            v.Normal = Unit(Vector3.TransformNormal(v.Normal, m));
            Vertices.Add(v);
        }
    }

    public MeshBuilder With(List<Vertex> vertices)
    {
        var result = new MeshBuilder(Detail) { Vertices = vertices };
        result.Lamps.AddRange(Lamps);
        return result;
    }

    Vertex Corner(Vector3 position, Vector3 color) =>
        new()
        {
            Position = Vector3.Transform(position, Transform),
            Color = color,
            Shade = 1,
            Glow = Glow,
            Sway = Sway,
            Mark = Mark,
            Bind = Bind,
            CastsNoShade = CastsNoShade,
            Kept = Kept,
        };
}
