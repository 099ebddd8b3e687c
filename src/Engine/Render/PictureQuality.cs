namespace Ardo.Engine;

/// <summary>What the 3D picture may cost. The interface always has the window's own pixels.</summary>
public static class PictureQuality
{
    /// <summary>Shaders show all they can.</summary>
    public const int FullDetail = 300;

    /// <summary>Its largest size in pixels; it is scaled up to the window. Zero means the window's size.</summary>
    public static Vector2 LargestSize
    {
        get => App.System<QualityState>().LargestSize;
        set => App.System<QualityState>().LargestSize = value;
    }

    /// <summary>Skies and other large pictures of the world have half their width and height, and the ground half its grain.</summary>
    public static bool HalfPictures
    {
        get => App.System<QualityState>().HalfPictures;
        set => App.System<QualityState>().HalfPictures = value;
    }

    /// <summary>Things show the details that they would have at twice the distance.</summary>
    public static bool FewDetails
    {
        get => App.System<QualityState>().FewDetails;
        set => App.System<QualityState>().FewDetails = value;
    }

    /// <summary>The ground keeps its grain where it is seen from the side.</summary>
    public static bool SharpGround
    {
        get => App.System<QualityState>().SharpGround;
        set => App.System<QualityState>().SharpGround = value;
    }

    /// <summary>Units throw a round patch instead of their true shadow.</summary>
    public static bool RoundShadows
    {
        get => App.System<QualityState>().RoundShadows;
        set => App.System<QualityState>().RoundShadows = value;
    }

    /// <summary>The most a shader of this name shows: 300 is all, 200 leaves out what sways and glitters.</summary>
    public static void SetDetail(string shader, int level) => App.System<QualityState>().SetDetail(shader, level);
}
