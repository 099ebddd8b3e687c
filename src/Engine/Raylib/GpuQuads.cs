using Raylib_cs;

namespace Ardo.Engine;

/// <summary>The quads of one interface batch on the graphics card; they are sent again only when their version changes.</summary>
sealed unsafe class GpuQuads
{
    /// <summary>Indices have 16 bits, so one call draws at most this many quads.</summary>
    public const int MostAtOnce = 16383;
    const int Float = 0x1406;
    const int UnsignedByte = 0x1401;

    readonly GpuTrash _trash;
    readonly uint _array = Rlgl.LoadVertexArray();
    readonly uint _indices;
    uint _buffer;
    int _capacity;
    int _version;

    public GpuQuads(uint indices, GpuTrash trash)
    {
        (_indices, _trash) = (indices, trash);
    }

    ~GpuQuads()
    {
        _trash.Add(GpuTrash.Kind.VertexArray, _array);
        if (_buffer != 0)
            _trash.Add(GpuTrash.Kind.Buffer, _buffer);
    }

    public void Update(UiBatch batch)
    {
        if (_version == batch.Version && _buffer != 0 && batch.Count <= _capacity)
            return;
        _version = batch.Version;
        Rlgl.EnableVertexArray(_array);
        fixed (UiVertex* first = batch.Vertices)
        {
            if (batch.Count <= _capacity)
            {
                Rlgl.UpdateVertexBuffer(_buffer, first, batch.Count * sizeof(UiVertex), 0);
                return;
            }
            if (_buffer != 0)
                Rlgl.UnloadVertexBuffer(_buffer);
            _capacity = batch.Vertices.Length;
            _buffer = Rlgl.LoadVertexBuffer(first, _capacity * sizeof(UiVertex), true);
        }
        Point(0);
        Rlgl.EnableVertexBufferElement(_indices);
    }

    public void Draw(int count)
    {
        Rlgl.EnableVertexArray(_array);
        for (int quad = 0; quad < count / 4; quad += MostAtOnce)
        {
            if (count / 4 > MostAtOnce)
                Point(quad * 4 * sizeof(UiVertex));
            Rlgl.DrawVertexArrayElements(0, Math.Min(MostAtOnce, count / 4 - quad) * 6, null);
        }
    }

    /// <summary>Lets the attributes of the shader begin at an offset of the buffer.</summary>
    void Point(int offset)
    {
        Rlgl.EnableVertexBuffer(_buffer);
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
