namespace Ardo.Engine;

/// <summary>A triangle mesh. Front faces are clockwise. After changing an array's content, assign the array again.</summary>
public sealed class Mesh : EngineObject
{
    /// <summary>The maximum number of vertices, since indices have 16 bits in graphics memory.</summary>
    public const int MostVertices = 65535;

    readonly Func<MeshData>? m_read;
    readonly int m_readable;
    readonly WeakReference<MeshData> m_known = new(null!);
    MeshData? m_own;
    Bounds? m_bounds;

    public Mesh() => m_own = new();

    /// <summary>Creates a mesh whose data is read from a file or merged from others when needed, and isn't kept in memory.</summary>
    internal Mesh(Func<MeshData> read, int corners, Bounds? bounds = null) => (m_read, m_readable, m_bounds) = (read, corners, bounds);

    public string Name { get; set; } = "";
    public Vector3[] Vertices { get => Data.Vertices; set => Change().Vertices = value; }
    public Vector3[] Normals { get => Data.Normals; set => Change().Normals = value; }

    /// <summary>
    /// Texture coordinates. For models that have vertex colours instead of a texture, they hold how strongly each vertex glows and sways in the wind.
    /// </summary>
    public Vector2[] Uv { get => Data.Uv; set => Change().Uv = value; }

    /// <summary>One colour per vertex, in the format of <see cref="Color.ToRgba"/>.</summary>
    public uint[] Rgba { get => Data.Rgba; set => Change().Rgba = value; }
    public int[] Triangles { get => Data.Triangles; set => Change().Triangles = value; }

    /// <summary>The number of vertices, known without reading the data.</summary>
    internal int VertexCount => m_own?.Vertices.Length ?? m_readable;

    /// <summary>All arrays. Keep a reference to this object while reading many values, otherwise the data may be read several times.</summary>
    internal MeshData Data
    {
        get
        {
            if (m_own is { } corners || m_known.TryGetTarget(out corners))
                return corners;
            m_known.SetTarget(corners = m_read!());
            return corners;
        }
    }

    /// <summary>Transforms from the mesh's rest pose to the space of each bone.</summary>
    internal Matrix4x4[] BindPoses
    {
        get;
        set
        {
            field = value;
            SkeletonHeight = value.Length == 0 ? 0 : value.Max(pose => -pose.M42);
        }
    } = [];

    /// <summary>Height of the skeleton in the rest pose, also if the mesh only covers a part of the body.</summary>
    internal float SkeletonHeight { get; private set; }

    /// <summary>Increased by each change.</summary>
    internal int Version { get; private set; }

    /// <summary>The bounding box in local space.</summary>
    public Bounds Bounds => m_bounds ??= Measure();

    /// <summary>Called before each change. From then on the data is kept in memory, since no file contains it.</summary>
    MeshData Change()
    {
        m_bounds = null;
        Version++;
        return m_own ??= Data;
    }

    Bounds Measure()
    {
        var vertices = Vertices;
        if (vertices.Length == 0)
            return default;
        var (min, max) = (vertices[0], vertices[0]);
        foreach (var p in vertices)
            (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
        return new Bounds { Min = min, Max = max };
    }
}
