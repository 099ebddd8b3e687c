/*
 * Interleaves the separate arrays of a mesh into one vertex buffer, puts an index buffer beside
 * it, and draws both through a vertex array. Update must come before Draw, and uploads when the
 * mesh's version differs from the last one seen. Old objects go to the delete queue, on a new
 * upload as well as from the finalizer, which must not call OpenGL itself.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>The copy of a mesh in graphics memory.</summary>
sealed unsafe class GpuMesh
{
    const int Float = 0x1406;
    const int UnsignedByte = 0x1401;

    readonly GpuDeleteQueue m_trash;
    uint m_array;
    uint m_corners;
    uint m_indices;
    int m_count;
    int m_version = -1;

    public GpuMesh(GpuDeleteQueue trash)
    {
        m_trash = trash;
    }

    ~GpuMesh() => Free();

    public void Update(Mesh mesh)
    {
        if (m_version == mesh.Version)
            return;
        // Noted before the size check, so a mesh with too many corners logs its error once per
        // version. The count of 0 then makes Draw skip it.
        m_version = mesh.Version;
        Free();
        m_count = 0;
        var source = mesh.Data;
        if (source.Vertices.Length is 0 or > Mesh.MostVertices)
        {
            if (source.Vertices.Length > 0)
                Log.Error($"The mesh \"{mesh.Name}\" has {source.Vertices.Length} corners; {Mesh.MostVertices} are possible.");
            return;
        }
        var corners = Corners(source);
        var indices = Indices(source);
        m_count = indices.Length;
        m_array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(m_array);
        fixed (Corner* first = corners)
            m_corners = Rlgl.LoadVertexBuffer(first, corners.Length * sizeof(Corner), false);
        // The offsets follow Corner: position at 0, normal at 12, texture coordinates at 24,
        // colour at 32, then two groups of four bytes from Share. Normalized bytes reach the
        // shader as 0 to 1, so 255 becomes 1; the group at 36 keeps its values from 0 to 255.
        Attribute(0, 3, Float, false, 0);
        Attribute(2, 3, Float, false, 12);
        Attribute(1, 2, Float, false, 24);
        Attribute(3, 4, UnsignedByte, true, 32);
        Attribute(4, 4, UnsignedByte, false, 36);
        Attribute(5, 4, UnsignedByte, true, 40);
        fixed (ushort* first = indices)
            m_indices = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
    }

    public void Draw()
    {
        if (m_count == 0)
            return;
        Rlgl.EnableVertexArray(m_array);
        Rlgl.DrawVertexArrayElements(0, m_count, null);
    }

    static Corner[] Corners(MeshData mesh)
    {
        var corners = new Corner[mesh.Vertices.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            // Arrays that are missing or too short are filled up: normals point up, and colours
            // are opaque white.
            corners[i] = new Corner
            {
                Position = mesh.Vertices[i],
                Normal = i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY,
                Uv = i < mesh.Uv.Length ? mesh.Uv[i] : default,
                Rgba = i < mesh.Rgba.Length ? mesh.Rgba[i] : uint.MaxValue,
                Share = i < mesh.Shares.Length ? mesh.Shares[i] : default,
            };
        }
        return corners;
    }

    static ushort[] Indices(MeshData mesh)
    {
        // Drops an incomplete last triangle: 8 entries give 6 indices.
        var indices = new ushort[mesh.Triangles.Length / 3 * 3];
        // Moves an index outside the mesh to the nearest valid corner, so that drawing stays
        // within the buffer. This needs at least one vertex, which Update has checked.
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)Math.Clamp(mesh.Triangles[i], 0, mesh.Vertices.Length - 1);
        return indices;
    }

    static void Attribute(uint index, int size, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normalized, sizeof(Corner), offset);
        Rlgl.EnableVertexAttribute(index);
    }

    void Free()
    {
        // The array's id stands for all three objects. Clearing it below keeps a second call from
        // queueing them twice.
        if (m_array == 0)
            return;
        m_trash.Add(GpuDeleteQueue.Kind.VertexArray, m_array);
        m_trash.Add(GpuDeleteQueue.Kind.Buffer, m_corners);
        m_trash.Add(GpuDeleteQueue.Kind.Buffer, m_indices);
        m_array = 0;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        public Vector3 Position;
        public Vector3 Normal;
        public Vector2 Uv;
        public uint Rgba;
        public BoneWeights Share;
    }
}
