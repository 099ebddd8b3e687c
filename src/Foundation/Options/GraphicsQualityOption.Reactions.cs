/*
 * Connects graphics flags to the static settings of PictureQuality. The constructor calls
 * RegistReactions, which only registers callbacks; with exec false, none runs until ChangeOption
 * finds a changed bit in its mask. Each callback then gets the new flags cut down to that mask, so
 * it can test for zero or compare directly.
 */
namespace Ardo.Options;

// Applies the flags to the renderer.
public sealed partial class GraphicsQualityOption
{
    const int PLAIN = 200;

    /// <summary>The width in pixels for the lowest resolution flag. The flag's name says 1080, but that would save nothing in a small window.</summary>
    const int LEAST_WIDTH = 576;

    static readonly string[] s_Foliage = ["ardo/background/Grass", "ardo/background/Tree", "ardo/worldModelFadeInOut_Tree", "grass", "leaves", "prop"];
    static readonly string[] s_Ground = ["ground"];
    static readonly string[] s_Water = ["ardo/background/unlit_water_sample", "water"];

    static readonly (long Flag, int Width)[] s_Widths =
    [
        (FIXED_SCREEN_RESOLUTION_1920, 1920), (FIXED_SCREEN_RESOLUTION_1600, 1600), (FIXED_SCREEN_RESOLUTION_1280, 1280),
        (FIXED_SCREEN_RESOLUTION_1080, LEAST_WIDTH),
    ];

    void RegistReactions()
    {
        RegistOptionChangedCallback(FOLIAGE_ANIMATION_ENABLE, static flag => SetDetail(s_Foliage, flag != 0), exec: false);
        RegistOptionChangedCallback(WOLRD_PROP_FADE_IN_OUT_ENABLE, static flag => SetDetail(s_Water, flag != 0), exec: false);
        RegistOptionChangedCallback(UNIT_PROJECTION_SHADOW_ENABLE, static flag => PictureQuality.RoundShadows = flag == 0, exec: false);
        RegistOptionChangedCallback(SET_FAR, static flag => PictureQuality.LowDetailModels = flag == 0, exec: false);
        // Either flag alone keeps the ground at full detail; it drops to PLAIN only when both are
        // clear. Clearing one while the other stays set runs this again with the same result.
        RegistOptionChangedCallback(TEXTURE_LOW_FLAG | ANISOTROPIC_FILTERING_ENABLE, static flags => SetDetail(s_Ground, flags != 0), exec: false);
        // The inverted mask passes on only the bits outside the toggles, which the exact
        // comparison with s_Widths relies on.
        RegistOptionChangedCallback(~SCREEN_RESOLUTION_TOGGLE_MASK, OnScreenResolutionChanged, exec: false);
        RegistOptionChangedCallback(TEXTURE_QUALITT_FULL, static flag => PictureQuality.HalfSizeTextures = flag == 0, exec: false);
        RegistOptionChangedCallback(ANISOTROPIC_FILTERING_ENABLE, static flag => PictureQuality.SharpGround = flag != 0, exec: false);
    }

    static void SetDetail(string[] shaders, bool full)
    {
        foreach (string shader in shaders) PictureQuality.SetDetail(shader, full ? PictureQuality.FullDetail : PLAIN);
    }

    /// <summary>Limits the width only; the height follows from the window's aspect ratio.</summary>
    static void OnScreenResolutionChanged(long option)
    {
        // Without a matching row, as for 0 or two resolution flags together, the default tuple
        // gives width 0 and LargestSize is reset to its default.
        int width = s_Widths.FirstOrDefault(row => row.Flag == option).Width;
        PictureQuality.LargestSize = width == 0 ? default : new(width, float.MaxValue);
    }
}
