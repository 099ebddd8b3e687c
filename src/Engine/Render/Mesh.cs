namespace Ardo.Engine;

/// <summary>Triangles with what their corners carry. Front faces run clockwise. Set an array again after changing it.</summary>
public sealed class Mesh : EngineObject
{
    /// <summary>Indices have 16 bits on the graphics card.</summary>
    public const int MostVertices = 65535;

    Bounds? _bounds;

    public string Name { get; set; } = "";
    public Vector3[] Vertices { get; set => Change(ref field, value); } = [];
    public Vector3[] Normals { get; set => Change(ref field, value); } = [];

    /// <summary>Places in a texture; painted models keep glow and sway here.</summary>
    public Vector2[] Uv { get; set => Change(ref field, value); } = [];

    /// <summary>A byte each for red, green, blue and opacity, as <see cref="Color.ToRgba"/> makes them.</summary>
    public uint[] Rgba { get; set => Change(ref field, value); } = [];
    public int[] Triangles { get; set => Change(ref field, value); } = [];

    /// <summary>Two bones a corner, by their place in <see cref="BindPoses"/>, and the mark for a player's colours.</summary>
    internal BoneShare[] Shares { get; set => Change(ref field, value); } = [];

    /// <summary>From the mesh at rest into the space of each bone.</summary>
    internal Matrix4x4[] BindPoses
    {
        get;
        set
        {
            field = value;
            SkeletonHeight = value.Length == 0 ? 0 : value.Max(pose => -pose.M42);
        }
    } = [];

    /// <summary>How high the skeleton reaches at rest, whatever part of the body the mesh covers.</summary>
    internal float SkeletonHeight { get; private set; }

    /// <summary>Raised by each change.</summary>
    internal int Version { get; private set; }

    /// <summary>The box around all corners, in the mesh's own space.</summary>
    public Bounds Bounds => _bounds ??= Measure();

    /// <summary>Makes the normals from the triangles: smooth where corners are shared.</summary>
    public void RecalculateNormals()
    {
        var normals = new Vector3[Vertices.Length];
        for (int i = 0; i + 2 < Triangles.Length; i += 3)
        {
            var (a, b, c) = (Triangles[i], Triangles[i + 1], Triangles[i + 2]);
            var n = Vector3.Cross(Vertices[b] - Vertices[a], Vertices[c] - Vertices[a]);
            normals[a] += n;
            normals[b] += n;
            normals[c] += n;
        }
        for (int i = 0; i < normals.Length; i++)
            normals[i] = Space.Unit(normals[i]);
        Normals = normals;
    }

    void Change<T>(ref T[] field, T[] value)
    {
        field = value;
        _bounds = null;
        Version++;
    }

    Bounds Measure()
    {
        if (Vertices.Length == 0)
            return default;
        var (min, max) = (Vertices[0], Vertices[0]);
        foreach (var p in Vertices)
            (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
        return new Bounds { Min = min, Max = max };
    }
}
