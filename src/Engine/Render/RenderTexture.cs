namespace Ardo.Engine;

/// <summary>A picture that cameras draw into.</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int width, int height, int depthBits = 16)
        : base(width, height)
    {
        DepthBits = depthBits;
    }

    internal int DepthBits { get; }

    /// <summary>How far away each pixel is, 0 to 1 in red.</summary>
    public Texture Depth => field ??= new DepthTexture(this);

    /// <summary>A copy that the program can use; black without a window.</summary>
    public Texture Read() => App.System<RenderScene>().Screen?.Read(this) ?? new Texture(Width, Height) { Name = Name };
}
