namespace Ardo.Options;

/// <summary>How much the game draws, as flags; whoever draws something asks for the flags that it depends on.</summary>
public sealed partial class GraphicsQualityOption : Singleton<GraphicsQualityOption>
{
    readonly List<(long Mask, Action<long> Action)> m_optionChangedCallbacks = [];

    public GraphicsQualityOption() => RegistReactions();

    /// <summary>All flags that are on.</summary>
    public long Option { get; private set; } = (long)EGraphicsOptionPreset.QUALITY_HIGHEST;

    /// <summary>Some of these flags are on.</summary>
    public bool IsEnableOption(long checkTarget) => (Option & checkTarget) != 0;

    /// <summary>Tells the present state of these flags whenever one of them changes.</summary>
    public void RegistOptionChangedCallback(long option, Action<long> action, bool exec)
    {
        m_optionChangedCallbacks.Add((option, action));
        if (exec) action(Option & option);
    }

    public void UnregistOptionChangedCallback(long option, Action<long> action) => m_optionChangedCallbacks.Remove((option, action));

    /// <summary>Takes a whole level; the camera learns from its flags whether it may use depth.</summary>
    public void ChangePresetOption(long option) => ChangeOption(option);

    public void ChangeOption(long option)
    {
        long changed = Option ^ option;
        Option = option;
        foreach ((long mask, Action<long> action) in m_optionChangedCallbacks.ToArray())
            if ((changed & mask) != 0) action(option & mask);
    }

    /// <summary>Switches flags alone. Of the sizes one is always on, so another one replaces it.</summary>
    public void EnableOption(long option, bool enable)
    {
        bool isSize = (option & ~SCREEN_RESOLUTION_TOGGLE_MASK) != 0;
        if (enable) ChangeOption((isSize ? Option & SCREEN_RESOLUTION_TOGGLE_MASK : Option) | option);
        else if (!isSize) ChangeOption(Option & ~option);
    }

    public void SetPostEffectQuality(long option) => ChangeGroup(option, (long)EPostEffectQualityOption.POST_EFFECT_BIT_OVERWRITE_MASK);

    public void SetSceneGraphicsQuality(long option) => ChangeGroup(option, (long)ESceneGraphicsQualityOption.SCENE_GRAPHICS_BIT_OVERWRITE_MASK);

    public void SetEffectDislpayQuality(long option) => ChangeGroup(option, (long)EEffectDisplayQualityOption.EFFECT_DISPLAY_BIT_OVERWRITE_MASK);

    public void SetTextureQuality(long option) => ChangeGroup(option, (long)ETextureQualityOption.TEXTURE_BIT_OVERWRITE_MASK);

    public static void SetFrameRateQuality(int frames) => TheGlobal.Frame = Clock.FrameRate = frames;

    /// <summary>The players beyond the limit lose their models at once, the farthest first.</summary>
    public static void SetPlayerLimitCount(int count)
    {
        if (Main.Instance is not { } main || main.m_OtherPCMaxCount == count) return;
        main.m_OtherPCMaxCount = count;
        MessageSender.Instance.SystemPlayerLimit(count);
    }

    void ChangeGroup(long level, long others) => ChangeOption(level | (Option & others));
}
