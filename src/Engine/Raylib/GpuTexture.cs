using Raylib_cs;

namespace Ardo.Engine;

/// <summary>The copy of a texture in graphics memory.</summary>
sealed unsafe class GpuTexture
{
    const int WrapS = 0x2802;
    const int WrapT = 0x2803;
    const int Repeat = 0x2901;
    const int ClampToEdge = 0x812F;
    const int MagFilter = 0x2800;
    const int MinFilter = 0x2801;
    const int Nearest = 0x2600;
    const int Linear = 0x2601;
    const int LinearMipNearest = 0x2701;
    const int LinearMipLinear = 0x2703;
    const int MipmapBias = 0x4000;
    const int Anisotropy = 0x3000;
    const int MostAnisotropy = 4;

    /// <summary>Mipmap bias in hundredths of a level. It selects a smaller level slightly later than usual, so that nothing looks blurred.</summary>
    const int Crisp = -50;

    /// <summary>Slot for uploads and settings, since these unbind the current slot's texture. No shader reads from this slot.</summary>
    const int WorkSlot = 15;

    readonly GpuDeleteQueue m_trash;
    (bool Half, bool Sharp) m_refined;

    /// <param name="small">Uploads the texture with half its width and height, if its file can be read again.</param>
    /// <param name="smaller">Number of mipmap levels, for a texture that the UI shows in several sizes.</param>
    /// <param name="blended">Whether neighbouring mipmap levels are blended. That is too slow without a graphics card.</param>
    public GpuTexture(Texture texture, GpuDeleteQueue trash, bool small, int smaller, bool blended)
    {
        m_trash = trash;
        IsSmaller = small && texture.HasFile;
        Rlgl.ActiveTextureSlot(WorkSlot);
        bool cube = IsCube(texture);
        var (id, width, height) = texture.UnreadFile is { } file && ImageFile.Upload(file.Bytes, cube, IsSmaller, smaller) is { } sent
            ? sent
            : ImageFile.Upload(texture.TakePixels(), texture.Width, texture.Height, cube, IsSmaller, smaller);
        Id = id;
        if (smaller > 0)
        {
            Filter(Id, smooth: true, texture.Repeats);
            Rlgl.TextureParameters(Id, MinFilter, blended ? LinearMipLinear : LinearMipNearest);
            Rlgl.TextureParameters(Id, MipmapBias, Crisp);
        }
        else if (!cube)
        {
            Finish(texture, width, height);
        }
    }

    ~GpuTexture() => m_trash.Add(GpuDeleteQueue.Kind.Texture, Id);

    public uint Id { get; }

    /// <summary>Whether the copy has half the texture's width and height. Written parts of the texture can't be uploaded to such a copy.</summary>
    public bool IsSmaller { get; }

    /// <summary>Whether the texture is a cube map: six squares one below the other, in the order right, left, up, down, front, back.</summary>
    public static bool IsCube(Texture texture) => texture.Height == texture.Width * 6;

    public static void Filter(uint id, bool smooth, bool repeats, bool mipmaps = false)
    {
        Rlgl.TextureParameters(id, MagFilter, smooth ? Linear : Nearest);
        Rlgl.TextureParameters(id, MinFilter, mipmaps ? LinearMipLinear : smooth ? Linear : Nearest);
        Rlgl.TextureParameters(id, WrapS, repeats ? Repeat : ClampToEdge);
        Rlgl.TextureParameters(id, WrapT, repeats ? Repeat : ClampToEdge);
    }

    /// <summary>
    /// Sets how detailed the texture looks from far away (half: uses the next smaller mipmap level) and at a flat angle (sharp: anisotropic filtering).
    /// </summary>
    public void SetFiltering(bool half, bool sharp)
    {
        if (m_refined == (half, sharp))
            return;
        m_refined = (half, sharp);
        Rlgl.ActiveTextureSlot(WorkSlot);
        Rlgl.TextureParameters(Id, MipmapBias, half ? 100 : 0); // In hundredths of a level.
        Rlgl.TextureParameters(Id, Anisotropy, sharp ? MostAnisotropy : 1);
    }

    public void Free()
    {
        GC.SuppressFinalize(this);
        m_trash.Add(GpuDeleteQueue.Kind.Texture, Id);
    }

    /// <summary>Uploads the parts that have been written since the last call.</summary>
    public void Update(Texture texture)
    {
        if (texture.Written.Count == 0)
            return;
        Rlgl.ActiveTextureSlot(WorkSlot);
        foreach (var part in texture.Written)
        {
            int bottom = texture.Height - part.Y - part.Height;
            fixed (byte* pixels = Rows(texture, part))
                Rlgl.UpdateTexture(Id, part.X, bottom, part.Width, part.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        texture.Written.Clear();
    }

    void Finish(Texture texture, int width, int height)
    {
        int levels = 1;
        if (texture.Mipmaps)
            Rlgl.GenTextureMipmaps(Id, width, height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Filter(Id, texture.Smooth, texture.Repeats, levels > 1);
    }

    /// <summary>Returns the pixels of a part, starting with the bottom row as OpenGL expects.</summary>
    static byte[] Rows(Texture texture, PixelRegion part)
    {
        var bytes = new byte[part.Width * part.Height * 4];
        for (int row = 0; row < part.Height; row++)
        {
            int from = ((part.Y + part.Height - 1 - row) * texture.Width + part.X) * 4;
            texture.Pixels.AsSpan(from, part.Width * 4).CopyTo(bytes.AsSpan(row * part.Width * 4));
        }
        return bytes;
    }
}
