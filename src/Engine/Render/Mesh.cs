namespace Ardo.Engine;

/// <summary>Triangles with what their corners carry. Front faces run clockwise. Set an array again after changing it.</summary>
public sealed class Mesh : EngineObject
{
    /// <summary>Indices have 16 bits on the graphics card.</summary>
    public const int MostVertices = 65535;

    readonly Func<MeshData>? m_read;
    readonly int m_readable;
    readonly WeakReference<MeshData> m_known = new(null!);
    MeshData? m_own;
    Bounds? m_bounds;

    public Mesh() => m_own = new();

    /// <summary>One whose corners lie in a file, or can be made of others: they are read when somebody needs them, and not kept.</summary>
    internal Mesh(Func<MeshData> read, int corners, Bounds? bounds = null) => (m_read, m_readable, m_bounds) = (read, corners, bounds);

    public string Name { get; set; } = "";
    public Vector3[] Vertices { get => Data.Vertices; set => Change().Vertices = value; }
    public Vector3[] Normals { get => Data.Normals; set => Change().Normals = value; }

    /// <summary>Places in a texture; painted models keep glow and sway here.</summary>
    public Vector2[] Uv { get => Data.Uv; set => Change().Uv = value; }

    /// <summary>A byte each for red, green, blue and opacity, as <see cref="Color.ToRgba"/> makes them.</summary>
    public uint[] Rgba { get => Data.Rgba; set => Change().Rgba = value; }
    public int[] Triangles { get => Data.Triangles; set => Change().Triangles = value; }

    /// <summary>Known without reading them.</summary>
    internal int VertexCount => m_own?.Vertices.Length ?? m_readable;

    /// <summary>All arrays at once. Whoever looks at many corners holds this meanwhile, or they may be read several times.</summary>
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
    public Bounds Bounds => m_bounds ??= Measure();

    /// <summary>What is written here is in no file, so it is kept.</summary>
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
