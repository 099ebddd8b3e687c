namespace Ardo.Options;

// The quality flags, and the presets that combine them.
public sealed partial class GraphicsQualityOption
{
    public const long BLOOM_ENABLE = 0x2;

    /// <summary>Radial blur on heavy hits.</summary>
    public const long RADIAL_BLUR_ENABLE = 0x4;

    /// <summary>Part of the presets, but without any effect.</summary>
    public const long MOTION_BLUR_ENABLE = 0x8;

    /// <summary>Screen distortion by special effects.</summary>
    public const long SCREEN_DISTORTION_ENABLE = 0x10;

    /// <summary>Part of the presets, but without any effect: the lobby has no depth of field.</summary>
    public const long LOBBY_SCENE_DOF = 0x20;

    /// <summary>Makes objects transparent that hide the player's character.</summary>
    public const long WORLD_PROP_ALPHA_BLEND_ENABLE = 0x40;

    /// <summary>Full detail for water, including reflections.</summary>
    public const long WOLRD_PROP_FADE_IN_OUT_ENABLE = 0x80;

    /// <summary>Makes the ground visible through shallow water. Not part of any preset, because it needs a copy of the whole frame.</summary>
    public const long WATER_DISTORTION_ENABLE = 0x100;

    /// <summary>Darkens units that stand in the shadow of houses and trees.</summary>
    public const long LIGHT_MAP_COLOR_BLEND_TO_UNIT_ENABLE = 0x200;

    /// <summary>Real shadows for units instead of round blobs.</summary>
    public const long UNIT_PROJECTION_SHADOW_ENABLE = 0x400;

    public const long FOLIAGE_ANIMATION_ENABLE = 0x800;

    // The maximum width of the rendered world. Exactly one of these flags is set. The user interface always uses the window's full resolution.
    public const long FULL_SCREEN_RESOLUTION = 0x1000;
    public const long FIXED_SCREEN_RESOLUTION_1920 = 0x2000;
    public const long FIXED_SCREEN_RESOLUTION_1600 = 0x4000;
    public const long FIXED_SCREEN_RESOLUTION_1280 = 0x8000;
    public const long FIXED_SCREEN_RESOLUTION_1080 = 0x10000;
    public const long SCREEN_RESOLUTION_TOGGLE_MASK = ~0x1F000L;

    /// <summary>Shows the secondary effects of the player's own actions.</summary>
    public const long DISPLAY_PLAYER_SUB_EFFECT = 0x20000;

    public const long DISPLAY_HIT_EFFECT = 0x40000;

    /// <summary>Textures in full size instead of half size.</summary>
    public const long TEXTURE_QUALITT_FULL = 0x100000;

    public const long ANISOTROPIC_FILTERING_ENABLE = 0x200000;

    public const long LENS_FLEAR_ENABLE = 0x800000;

    /// <summary>The camera's far plane is at the zone's full distance instead of half of it, and distant objects are drawn in more detail.</summary>
    public const long SET_FAR = 0x10000000;

    public const long FLAG_END = 0x80000000;

    // Flags without any effect. They only make sure that no two steps of a slider have the same flags.
    const long EFFECT_DISPLAY_OPTION_DUMMY_FLAG = 0x80000, TEXTURE_QUALITY_OPTION_DUMMY_FLAG = 0x400000;
    const long POST_EFFECT_LOW_FLAG = 0x1000000, SCENE_GRAPHICS_LOW_FLAG = 0x2000000, EFFECT_DISPLAY_LOW_FLAG = 0x4000000, TEXTURE_LOW_FLAG = 0x8000000;

    public static readonly IReadOnlyList<int> TargetFrameOptions = [30, 40, 50, 60];

    public static readonly IReadOnlyList<int> PlayerLimitCountOptions = [0, 10, 30, 60, 100];

    /// <summary>The presets that the player can choose, lowest first.</summary>
    public static readonly IReadOnlyList<long> QualityOptions =
    [
        (long)EGraphicsOptionPreset.QUALITY_LOWEST, (long)EGraphicsOptionPreset.QUALITY_LOW, (long)EGraphicsOptionPreset.QUALITY_MIDDLE,
        (long)EGraphicsOptionPreset.QUALITY_HIGH, (long)EGraphicsOptionPreset.QUALITY_HIGHEST,
    ];

    /// <summary>
    /// Returns the preset, 1 to 5, that these flags match, or 0 if the player has changed single flags. The flag for transparent objects is ignored, since the
    /// automatic choice always sets it.
    /// </summary>
    public static int LevelOf(long flags)
    {
        int level = QualityOptions.Count;
        while (level > 0 && flags != QualityOptions[level - 1] && flags != (QualityOptions[level - 1] | WORLD_PROP_ALPHA_BLEND_ENABLE)) level--;
        return level;
    }

    public enum EGraphicsOptionPreset : long
    {
        QUALITY_LOWEST = FIXED_SCREEN_RESOLUTION_1080,
        QUALITY_LOW = 0x1F008000,
        QUALITY_MIDDLE = 0x10A44C10,
        QUALITY_HIGH = 0x10B62EBC,
        QUALITY_HIGHEST = 0x10FE1EFE,
    }

    public enum EPostEffectQualityOption : long
    {
        POST_EFFECT_QUALITY_LOWEST = 0,
        POST_EFFECT_QUALITY_LOW = POST_EFFECT_LOW_FLAG,
        POST_EFFECT_QUALITY_MIDDLE = SCREEN_DISTORTION_ENABLE | LENS_FLEAR_ENABLE,
        POST_EFFECT_QUALITY_HIGH = POST_EFFECT_QUALITY_MIDDLE | RADIAL_BLUR_ENABLE | MOTION_BLUR_ENABLE | LOBBY_SCENE_DOF,
        POST_EFFECT_QUALITY_HIGHEST = POST_EFFECT_QUALITY_HIGH | BLOOM_ENABLE,
        POST_EFFECT_BIT_OVERWRITE_MASK = ~(POST_EFFECT_QUALITY_HIGHEST | POST_EFFECT_LOW_FLAG),
    }

    public enum ESceneGraphicsQualityOption : long
    {
        SCENE_GRAPHICS_QUALITY_LOWEST = 0,
        SCENE_GRAPHICS_QUALITY_LOW = SCENE_GRAPHICS_LOW_FLAG | SET_FAR,
        SCENE_GRAPHICS_QUALITY_MIDDLE = UNIT_PROJECTION_SHADOW_ENABLE | FOLIAGE_ANIMATION_ENABLE | SET_FAR,
        SCENE_GRAPHICS_QUALITY_HIGH = SCENE_GRAPHICS_QUALITY_MIDDLE | WOLRD_PROP_FADE_IN_OUT_ENABLE | LIGHT_MAP_COLOR_BLEND_TO_UNIT_ENABLE,
        SCENE_GRAPHICS_QUALITY_HIGHEST = SCENE_GRAPHICS_QUALITY_HIGH | WORLD_PROP_ALPHA_BLEND_ENABLE,
        SCENE_GRAPHICS_BIT_OVERWRITE_MASK = ~(SCENE_GRAPHICS_QUALITY_HIGHEST | SCENE_GRAPHICS_LOW_FLAG),
    }

    public enum EEffectDisplayQualityOption : long
    {
        EFFECT_DISPLAY_QUALITY_LOWEST = 0,
        EFFECT_DISPLAY_QUALITY_LOW = EFFECT_DISPLAY_LOW_FLAG,
        EFFECT_DISPLAY_QUALITY_MIDDLE = DISPLAY_HIT_EFFECT,
        EFFECT_DISPLAY_QUALITY_HIGH = DISPLAY_HIT_EFFECT | DISPLAY_PLAYER_SUB_EFFECT,
        EFFECT_DISPLAY_QUALITY_HIGHEST = EFFECT_DISPLAY_QUALITY_HIGH | EFFECT_DISPLAY_OPTION_DUMMY_FLAG,
        EFFECT_DISPLAY_BIT_OVERWRITE_MASK = ~(EFFECT_DISPLAY_QUALITY_HIGHEST | EFFECT_DISPLAY_LOW_FLAG),
    }

    public enum ETextureQualityOption : long
    {
        TEXTURE_QUALITY_LOWEST = 0,
        TEXTURE_QUALITY_LOW = TEXTURE_LOW_FLAG,
        TEXTURE_QUALITY_MIDDLE = ANISOTROPIC_FILTERING_ENABLE,
        TEXTURE_QUALITY_HIGH = ANISOTROPIC_FILTERING_ENABLE | TEXTURE_QUALITT_FULL,
        TEXTURE_QUALITY_HIGHEST = TEXTURE_QUALITY_HIGH | TEXTURE_QUALITY_OPTION_DUMMY_FLAG,
        TEXTURE_BIT_OVERWRITE_MASK = ~(TEXTURE_QUALITY_HIGHEST | TEXTURE_LOW_FLAG),
    }
}
