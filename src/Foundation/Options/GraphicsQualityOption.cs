namespace Ardo.Options;

/// <summary>The graphics quality as a set of flags. Code that draws something checks the flags that it depends on.</summary>
public sealed partial class GraphicsQualityOption : Singleton<GraphicsQualityOption>
{
    readonly List<(long Mask, Action<long> Action)> m_optionChangedCallbacks = [];

    public GraphicsQualityOption() => RegistReactions();

    /// <summary>All flags that are set.</summary>
    public long Option { get; private set; } = (long)EGraphicsOptionPreset.QUALITY_HIGHEST;

    /// <summary>Whether at least one of these flags is set.</summary>
    public bool IsEnableOption(long checkTarget) => (Option & checkTarget) != 0;

    /// <summary>Registers an action that gets the state of these flags whenever one of them changes.</summary>
    public void RegistOptionChangedCallback(long option, Action<long> action, bool exec)
    {
        m_optionChangedCallbacks.Add((option, action));
        if (exec) action(Option & option);
    }

    public void UnregistOptionChangedCallback(long option, Action<long> action) => m_optionChangedCallbacks.Remove((option, action));

    /// <summary>Replaces all flags by those of a preset.</summary>
    public void ChangePresetOption(long option) => ChangeOption(option);

    public void ChangeOption(long option)
    {
        long changed = Option ^ option;
        Option = option;
        foreach ((long mask, Action<long> action) in m_optionChangedCallbacks.ToArray())
            if ((changed & mask) != 0) action(option & mask);
    }

    /// <summary>Sets or clears single flags. A resolution flag replaces the previous one and can't be cleared.</summary>
    public void EnableOption(long option, bool enable)
    {
        bool isSize = (option & ~SCREEN_RESOLUTION_TOGGLE_MASK) != 0;
        if (enable) ChangeOption((isSize ? Option & SCREEN_RESOLUTION_TOGGLE_MASK : Option) | option);
        else if (!isSize) ChangeOption(Option & ~option);
    }

    public void SetPostEffectQuality(long option) => ChangeGroup(option, (long)EPostEffectQualityOption.POST_EFFECT_BIT_OVERWRITE_MASK);

    /// <summary>
    /// Sets the flags of a step. All steps make objects transparent that hide the character, except for the second highest one. That is its only difference
    /// from the highest one.
    /// </summary>
    public void SetSceneGraphicsQuality(long option) => ChangeGroup(
        option == (long)ESceneGraphicsQualityOption.SCENE_GRAPHICS_QUALITY_HIGH ? option : option | WORLD_PROP_ALPHA_BLEND_ENABLE,
        (long)ESceneGraphicsQualityOption.SCENE_GRAPHICS_BIT_OVERWRITE_MASK);

    public void SetEffectDislpayQuality(long option) => ChangeGroup(option, (long)EEffectDisplayQualityOption.EFFECT_DISPLAY_BIT_OVERWRITE_MASK);

    public void SetTextureQuality(long option) => ChangeGroup(option, (long)ETextureQualityOption.TEXTURE_BIT_OVERWRITE_MASK);

    public static void SetFrameRateQuality(int frames) => TheGlobal.Frame = Clock.FrameRate = frames;

    /// <summary>Sets how many other players are shown. Beyond the limit, the farthest players lose their models at once.</summary>
    public static void SetPlayerLimitCount(int count)
    {
        if (Main.Instance is not { } main || main.m_OtherPCMaxCount == count) return;
        main.m_OtherPCMaxCount = count;
        MessageSender.Instance.SystemPlayerLimit(count);
    }

    void ChangeGroup(long level, long others) => ChangeOption(level | (Option & others));
}
