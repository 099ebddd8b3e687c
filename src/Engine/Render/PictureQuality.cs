namespace Ardo.Engine;

/// <summary>Quality settings for 3D graphics. The UI is always drawn at the window's full resolution.</summary>
public static class PictureQuality
{
    /// <summary>The detail level at which a shader has all its effects.</summary>
    public const int FullDetail = 300;

    /// <summary>Maximum resolution of the 3D image in pixels, which is scaled up to the window. Zero uses the window's size.</summary>
    public static Vector2 LargestSize
    {
        get => App.System<QualityState>().LargestSize;
        set => App.System<QualityState>().LargestSize = value;
    }

    /// <summary>Whether sky textures are loaded at half their width and height, and ground textures are drawn with less detail.</summary>
    public static bool HalfSizeTextures
    {
        get => App.System<QualityState>().HalfSizeTextures;
        set => App.System<QualityState>().HalfSizeTextures = value;
    }

    /// <summary>Whether objects are drawn at the level of detail for twice their distance.</summary>
    public static bool LowDetailModels
    {
        get => App.System<QualityState>().LowDetailModels;
        set => App.System<QualityState>().LowDetailModels = value;
    }

    /// <summary>Whether ground textures stay sharp at flat viewing angles (anisotropic filtering).</summary>
    public static bool SharpGround
    {
        get => App.System<QualityState>().SharpGround;
        set => App.System<QualityState>().SharpGround = value;
    }

    /// <summary>Whether characters have simple round shadows.</summary>
    public static bool RoundShadows
    {
        get => App.System<QualityState>().RoundShadows;
        set => App.System<QualityState>().RoundShadows = value;
    }

    /// <summary>Sets a shader's detail level. Below <see cref="FullDetail"/> the shader leaves out swaying and glitter.</summary>
    public static void SetDetail(string shader, int level) => App.System<QualityState>().SetDetail(shader, level);
}
