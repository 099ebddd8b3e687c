namespace Ardo.Engine;

/// <summary>A texture into which cameras draw.</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int width, int height, int depthBits = 16)
        : base(width, height)
    {
        DepthBits = depthBits;
    }

    internal int DepthBits { get; }

    /// <summary>The depth buffer as a texture, with values from 0 to 1 in the red channel.</summary>
    public Texture Depth => field ??= new DepthTexture(this);

    /// <summary>Returns a copy whose pixels can be read by the program; black if there is no window.</summary>
    public Texture Read() => App.System<RenderScene>().Screen?.Read(this) ?? new Texture(Width, Height) { Name = Name };
}
