using Ardo.World;

namespace Ardo.Options;

/// <summary>How much the game draws, as flags; whoever draws something asks for the flags that it depends on.</summary>
public sealed class GraphicsQualityOption : Singleton<GraphicsQualityOption>
{
    public const long BLOOM_ENABLE = 0x2;

    /// <summary>Heavy blows blur the picture.</summary>
    public const long RADIAL_BLUR_ENABLE = 0x4;

    /// <summary>Great moments send a ripple over the picture.</summary>
    public const long SCREEN_DISTORTION_ENABLE = 0x10;

    /// <summary>Things that hide the player's character can be seen through.</summary>
    public const long WORLD_PROP_ALPHA_BLEND_ENABLE = 0x40;

    /// <summary>Units are darker in the shade of houses and trees.</summary>
    public const long LIGHT_MAP_COLOR_BLEND_TO_UNIT_ENABLE = 0x200;

    /// <summary>Units cast their true shadows instead of a round patch.</summary>
    public const long UNIT_PROJECTION_SHADOW_ENABLE = 0x400;

    /// <summary>The smaller effects of the own character's actions are shown.</summary>
    public const long DISPLAY_PLAYER_SUB_EFFECT = 0x20000;

    /// <summary>Blows leave sparks.</summary>
    public const long DISPLAY_HIT_EFFECT = 0x40000;

    /// <summary>The sun dazzles.</summary>
    public const long LENS_FLEAR_ENABLE = 0x800000;

    /// <summary>The camera sees as far as the zone allows, else half as far, and things with it.</summary>
    public const long SET_FAR = 0x10000000;

    public static readonly IReadOnlyList<int> TargetFrameOptions = [30, 40, 50, 60];

    public static readonly IReadOnlyList<int> PlayerLimitCountOptions = [0, 10, 30, 60, 100];

    readonly List<(long Mask, Action<long> Action)> m_optionChangedCallbacks = [];

    /// <summary>The levels that a player can choose at once.</summary>
    public enum EGraphicsOptionPreset : long
    {
        QUALITY_LOWEST = 0x10000,
        QUALITY_LOW = 0x1F008000,
        QUALITY_MIDDLE = 0x10A44C10,
        QUALITY_HIGH = 0x10B62EBC,
        QUALITY_HIGHEST = 0x10FE1EFE,
    }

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

    public static void SetFrameRateQuality(int frames) => TheGlobal.Frame = Clock.FrameRate = frames;

    /// <summary>The players beyond the limit lose their models at once, the farthest first.</summary>
    public static void SetPlayerLimitCount(int count)
    {
        if (Main.Instance is not { } main || main.m_OtherPCMaxCount == count) return;
        main.m_OtherPCMaxCount = count;
        UnitManager.Instance?.deleteOtherUnitPart(count);
    }
}
