using Ardo.Data;
using static Ardo.Options.OptionGraphicQuality;

namespace Ardo.Options;

/// <summary>What the player has chosen about pictures.</summary>
public sealed record GraphicOption
{
    /// <summary>The level that a reset returns to.</summary>
    public const int DefaultGraphicQa = 4;

    /// <summary>The level from 1 to 5 that the flags belong to, or the last one chosen.</summary>
    [Preference("eGraphicsOption", DefaultGraphicQa, most: 5)]
    public int SelectGraphicQa { get; init; }

    /// <summary>The flags; they don't fit into a number preference.</summary>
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

    /// <summary>How many other players are shown.</summary>
    [Preference("ePlayerLimitCount2", 10, most: 100)]
    public int SelectPlayerLimitCount { get; init; }

    [Preference("FeverOptimizationIndex", -1, least: -1, most: int.MaxValue)]
    public int SelectFeverOptimizationIndex { get; init; }

    [Preference("MemoryOptimizationIndex", -1, least: -1, most: int.MaxValue)]
    public int SelectMemoryOptimizationIndex { get; init; }

    /// <summary>A copy with what the game proposes; whose names are shown stays the player's choice.</summary>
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
