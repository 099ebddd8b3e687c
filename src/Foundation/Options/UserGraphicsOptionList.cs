using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Options;

/// <summary>Defines a graphics slider: the flags of each step, and how to apply them.</summary>
public sealed record UserGraphicsOptionList(Action<GraphicsQualityOption, long> Apply, params long[] Values)
{
    /// <summary>The sliders in the order of the options page. Predefined settings list their steps in the same order.</summary>
    public static readonly IReadOnlyList<UserGraphicsOptionList> All =
    [
        new(static (model, level) => model.SetPostEffectQuality(level),
            (long)EPostEffectQualityOption.POST_EFFECT_QUALITY_LOWEST, (long)EPostEffectQualityOption.POST_EFFECT_QUALITY_LOW,
            (long)EPostEffectQualityOption.POST_EFFECT_QUALITY_MIDDLE, (long)EPostEffectQualityOption.POST_EFFECT_QUALITY_HIGH,
            (long)EPostEffectQualityOption.POST_EFFECT_QUALITY_HIGHEST),
        new(static (model, size) => model.EnableOption(size, enable: true),
            FIXED_SCREEN_RESOLUTION_1080, FIXED_SCREEN_RESOLUTION_1280, FIXED_SCREEN_RESOLUTION_1600, FIXED_SCREEN_RESOLUTION_1920, FULL_SCREEN_RESOLUTION),
        new(static (model, level) => model.SetSceneGraphicsQuality(level),
            (long)ESceneGraphicsQualityOption.SCENE_GRAPHICS_QUALITY_LOWEST, (long)ESceneGraphicsQualityOption.SCENE_GRAPHICS_QUALITY_LOW,
            (long)ESceneGraphicsQualityOption.SCENE_GRAPHICS_QUALITY_MIDDLE, (long)ESceneGraphicsQualityOption.SCENE_GRAPHICS_QUALITY_HIGH,
            (long)ESceneGraphicsQualityOption.SCENE_GRAPHICS_QUALITY_HIGHEST),
        new(static (model, level) => model.SetEffectDislpayQuality(level),
            (long)EEffectDisplayQualityOption.EFFECT_DISPLAY_QUALITY_LOWEST, (long)EEffectDisplayQualityOption.EFFECT_DISPLAY_QUALITY_LOW,
            (long)EEffectDisplayQualityOption.EFFECT_DISPLAY_QUALITY_MIDDLE, (long)EEffectDisplayQualityOption.EFFECT_DISPLAY_QUALITY_HIGH,
            (long)EEffectDisplayQualityOption.EFFECT_DISPLAY_QUALITY_HIGHEST),
        new(static (model, level) => model.SetTextureQuality(level),
            (long)ETextureQualityOption.TEXTURE_QUALITY_LOWEST, (long)ETextureQualityOption.TEXTURE_QUALITY_LOW,
            (long)ETextureQualityOption.TEXTURE_QUALITY_MIDDLE, (long)ETextureQualityOption.TEXTURE_QUALITY_HIGH,
            (long)ETextureQualityOption.TEXTURE_QUALITY_HIGHEST),
    ];

    /// <summary>Returns the highest step whose flags are all set.</summary>
    public int StepOf(long flags) => Array.FindLastIndex(Values, value => (flags & value) == value);
}
