/*
 * Keeps the corners of a batch in a vertex buffer and draws them as quads, with four corners and
 * six indices each. Update must run before Draw; it overwrites the buffer while the corners fit
 * and replaces it when they don't. The index buffer comes from the caller and is not deleted here,
 * whereas the finalizer queues the vertex array and the vertex buffer.
 */
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>The copy of a UI batch in graphics memory. It is only uploaded again when the batch's version changes.</summary>
sealed unsafe class GpuQuads
{
    /// <summary>The most quads in one draw call, since indices have 16 bits.</summary>
    public const int MostAtOnce = 16383;
    const int Float = 0x1406;
    const int UnsignedByte = 0x1401;

    readonly GpuDeleteQueue m_trash;
    readonly uint m_array = Rlgl.LoadVertexArray();
    readonly uint m_indices;
    uint m_buffer;
    int m_capacity;
    int m_version;

    public GpuQuads(uint indices, GpuDeleteQueue trash)
    {
        (m_indices, m_trash) = (indices, trash);
    }

    ~GpuQuads()
    {
        m_trash.Add(GpuDeleteQueue.Kind.VertexArray, m_array);
        if (m_buffer != 0)
            m_trash.Add(GpuDeleteQueue.Kind.Buffer, m_buffer);
    }

    public void Update(UiBatch batch)
    {
        // Without the check of the buffer, a new batch of version 0 would seem to be uploaded
        // already, since m_version starts at 0.
        if (m_version == batch.Version && m_buffer != 0 && batch.Count <= m_capacity)
            return;
        m_version = batch.Version;
        Rlgl.EnableVertexArray(m_array);
        fixed (UiVertex* first = batch.Vertices)
        {
            if (batch.Count <= m_capacity)
            {
                Rlgl.UpdateVertexBuffer(m_buffer, first, batch.Count * sizeof(UiVertex), 0);
                return;
            }
            if (m_buffer != 0)
                Rlgl.UnloadVertexBuffer(m_buffer);
            // Takes the length of the whole array instead of Count, so the batch can fill the rest
            // of it without a new buffer.
            m_capacity = batch.Vertices.Length;
            m_buffer = Rlgl.LoadVertexBuffer(first, m_capacity * sizeof(UiVertex), true);
        }
        // The vertex array remembers which buffers it reads, so a new one must be attached.
        Point(0);
        Rlgl.EnableVertexBufferElement(m_indices);
    }

    public void Draw(int count)
    {
        Rlgl.EnableVertexArray(m_array);
        // Each piece uses the same indices from 0 on, so the attributes move instead. With 80000
        // corners, or 20000 quads, the first call draws 16383 quads and the second 3617, starting
        // at corner 65532.
        for (int quad = 0; quad < count / 4; quad += MostAtOnce)
        {
            if (count / 4 > MostAtOnce)
                Point(quad * 4 * sizeof(UiVertex));
            Rlgl.DrawVertexArrayElements(0, Math.Min(MostAtOnce, count / 4 - quad) * 6, null);
        }
    }

    /// <summary>Sets the shader's vertex attributes to start at an offset in the buffer, in bytes.</summary>
    void Point(int offset)
    {
        // An attribute reads from the buffer that is bound when it is set, so this must come
        // first.
        Rlgl.EnableVertexBuffer(m_buffer);
        Attribute(0, 3, Float, false, offset);
        Attribute(1, 2, Float, false, offset + 12);
        Attribute(3, 4, UnsignedByte, true, offset + 20);
    }

    static void Attribute(uint index, int size, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normalized, sizeof(UiVertex), offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
