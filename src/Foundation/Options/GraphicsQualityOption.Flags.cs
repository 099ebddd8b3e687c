namespace Ardo.Options;

// What each flag switches, and the levels that players choose from.
public sealed partial class GraphicsQualityOption
{
    public const long BLOOM_ENABLE = 0x2;

    /// <summary>Heavy blows blur the picture.</summary>
    public const long RADIAL_BLUR_ENABLE = 0x4;

    /// <summary>Belongs to the levels; nothing is blurred by moving.</summary>
    public const long MOTION_BLUR_ENABLE = 0x8;

    /// <summary>Great moments send a ripple over the picture.</summary>
    public const long SCREEN_DISTORTION_ENABLE = 0x10;

    /// <summary>Belongs to the levels; the lobby is always sharp.</summary>
    public const long LOBBY_SCENE_DOF = 0x20;

    /// <summary>Things that hide the player's character can be seen through.</summary>
    public const long WORLD_PROP_ALPHA_BLEND_ENABLE = 0x40;

    /// <summary>Marks scenery that is worth its finest details.</summary>
    public const long WOLRD_PROP_FADE_IN_OUT_ENABLE = 0x80;

    /// <summary>Shallow water lets its ground be seen. Belongs to no level: the whole picture is copied for it.</summary>
    public const long WATER_DISTORTION_ENABLE = 0x100;

    /// <summary>Units are darker in the shade of houses and trees.</summary>
    public const long LIGHT_MAP_COLOR_BLEND_TO_UNIT_ENABLE = 0x200;

    /// <summary>Units cast their true shadows instead of a round patch.</summary>
    public const long UNIT_PROJECTION_SHADOW_ENABLE = 0x400;

    /// <summary>Grass and trees sway.</summary>
    public const long FOLIAGE_ANIMATION_ENABLE = 0x800;

    // How wide the picture of the world is at most. One of these is on; the interface always has the window's own pixels.
    public const long FULL_SCREEN_RESOLUTION = 0x1000;
    public const long FIXED_SCREEN_RESOLUTION_1920 = 0x2000;
    public const long FIXED_SCREEN_RESOLUTION_1600 = 0x4000;
    public const long FIXED_SCREEN_RESOLUTION_1280 = 0x8000;
    public const long FIXED_SCREEN_RESOLUTION_1080 = 0x10000;
    public const long SCREEN_RESOLUTION_TOGGLE_MASK = ~0x1F000L;

    /// <summary>The smaller effects of the own character's actions are shown.</summary>
    public const long DISPLAY_PLAYER_SUB_EFFECT = 0x20000;

    /// <summary>Blows leave sparks.</summary>
    public const long DISPLAY_HIT_EFFECT = 0x40000;

    /// <summary>Pictures have their full size.</summary>
    public const long TEXTURE_QUALITT_FULL = 0x100000;

    /// <summary>The ground stays sharp where it is seen from the side.</summary>
    public const long ANISOTROPIC_FILTERING_ENABLE = 0x200000;

    /// <summary>The sun dazzles.</summary>
    public const long LENS_FLEAR_ENABLE = 0x800000;

    /// <summary>The camera sees as far as the zone allows, else half as far, and things with it.</summary>
    public const long SET_FAR = 0x10000000;

    public const long FLAG_END = 0x80000000;

    // Some levels of a group differ from their neighbours only by a mark.
    const long EFFECT_DISPLAY_OPTION_DUMMY_FLAG = 0x80000, TEXTURE_QUALITY_OPTION_DUMMY_FLAG = 0x400000;
    const long POST_EFFECT_LOW_FLAG = 0x1000000, SCENE_GRAPHICS_LOW_FLAG = 0x2000000, EFFECT_DISPLAY_LOW_FLAG = 0x4000000, TEXTURE_LOW_FLAG = 0x8000000;

    public static readonly IReadOnlyList<int> TargetFrameOptions = [30, 40, 50, 60];

    public static readonly IReadOnlyList<int> PlayerLimitCountOptions = [0, 10, 30, 60, 100];

    /// <summary>The levels that a player can choose at once, from the lowest.</summary>
    public static readonly IReadOnlyList<long> QualityOptions =
    [
        (long)EGraphicsOptionPreset.QUALITY_LOWEST, (long)EGraphicsOptionPreset.QUALITY_LOW, (long)EGraphicsOptionPreset.QUALITY_MIDDLE,
        (long)EGraphicsOptionPreset.QUALITY_HIGH, (long)EGraphicsOptionPreset.QUALITY_HIGHEST,
    ];

    /// <summary>
    /// The level from 1 to 5 that has these flags; 0 for flags that the player has mixed. Where the game
    /// has chosen, no tree hides the character, whatever the level.
    /// </summary>
    public static int LevelOf(long flags)
    {
        int level = QualityOptions.Count;
        while (level > 0 && flags != QualityOptions[level - 1] && flags != (QualityOptions[level - 1] | WORLD_PROP_ALPHA_BLEND_ENABLE)) level--;
        return level;
    }

    /// <summary>The levels that a player can choose at once.</summary>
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
