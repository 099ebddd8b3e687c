using Ardo.Data;
using static Ardo.Options.OptionGraphicQuality;

namespace Ardo.Options;

public sealed record GraphicOption
{
    /// <summary>The graphics level after a reset.</summary>
    public const int DefaultGraphicQa = 4;

    /// <summary>The graphics level, 1 to 5. Keeps its last value if the player changes single flags.</summary>
    [Preference("eGraphicsOption", DefaultGraphicQa, most: 5)]
    public int SelectGraphicQa { get; init; }

    /// <summary>The flags of <see cref="GraphicsQualityOption"/>. Saved separately, as a text, because they don't fit into an integer preference.</summary>
    public long GraphicsOptionData { get; init; }

    [Preference(nameof(EUserGraphicsEffectOptionType.ALL), 2, most: 2)]
    public OPTION_STATE SelectAllEffectState { get; init; }

    [Preference(nameof(EUserGraphicsEffectOptionType.COLOSSEUM), 2, most: 2)]
    public OPTION_STATE SelectColosseumEffectState { get; init; }

    [Preference(nameof(EUserGraphicsEffectOptionType.TIMESPACE), 2, most: 2)]
    public OPTION_STATE SelectTimeSpaceEffectState { get; init; }

    [Preference(nameof(EUserGraphicsEffectOptionType.RAID), 2, most: 2)]
    public OPTION_STATE SelectRaidEffectState { get; init; }

    [Preference("eShowShadow", 2, most: 2)]
    public OPTION_STATE SelectShadowState { get; init; }

    [Preference("eShowName", 2, most: 2)]
    public OPTION_STATE ShowName { get; init; }

    [Preference(SystemOption.FRAMES_KEY, 40, least: 30, most: int.MaxValue)]
    public int SelectTargetFrame { get; init; }

    /// <summary>The maximum number of other players that are shown.</summary>
    [Preference("ePlayerLimitCount2", 10, most: 100)]
    public int SelectPlayerLimitCount { get; init; }

    [Preference("FeverOptimizationIndex", -1, least: -1, most: int.MaxValue)]
    public int SelectFeverOptimizationIndex { get; init; }

    [Preference("MemoryOptimizationIndex", -1, least: -1, most: int.MaxValue)]
    public int SelectMemoryOptimizationIndex { get; init; }

    /// <summary>Returns a copy with the default values. Only the choice of whose names are shown is kept.</summary>
    public GraphicOption ReSet() => new()
    {
        SelectGraphicQa = DefaultGraphicQa,
        GraphicsOptionData = (long)GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_HIGH,
        SelectAllEffectState = OPTION_STATE.eAllOn,
        SelectColosseumEffectState = OPTION_STATE.eAllOn,
        SelectTimeSpaceEffectState = OPTION_STATE.eAllOn,
        SelectRaidEffectState = OPTION_STATE.eAllOn,
        SelectShadowState = OPTION_STATE.eAllOn,
        ShowName = ShowName,
        SelectTargetFrame = GraphicsQualityOption.TargetFrameOptions[1],
        SelectPlayerLimitCount = GraphicsQualityOption.PlayerLimitCountOptions[1],
        SelectFeverOptimizationIndex = -1,
        SelectMemoryOptimizationIndex = -1,
    };
}
