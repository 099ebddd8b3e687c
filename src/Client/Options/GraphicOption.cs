namespace Ardo.Options;

/// <summary>What the player has chosen about pictures.</summary>
public sealed record GraphicOption
{
    /// <summary>The level from 1 to 5 that the flags belong to, or the last one chosen.</summary>
    [Preference("eGraphicsOption", 4)]
    public int SelectGraphicQa { get; init; }

    /// <summary>The flags; they don't fit into a number preference.</summary>
    public long GraphicsOptionData { get; init; }

    [Preference("ALL", 2)]
    public OPTION_STATE SelectAllEffectState { get; init; }

    [Preference("COLOSSEUM", 2)]
    public OPTION_STATE SelectColosseumEffectState { get; init; }

    [Preference("TIMESPACE", 2)]
    public OPTION_STATE SelectTimeSpaceEffectState { get; init; }

    [Preference("RAID", 2)]
    public OPTION_STATE SelectRaidEffectState { get; init; }

    [Preference("eShowShadow", 2)]
    public OPTION_STATE SelectShadowState { get; init; }

    [Preference("eShowName", 2)]
    public OPTION_STATE ShowName { get; init; }

    [Preference("eFrame2", 40)]
    public int SelectTargetFrame { get; init; }

    /// <summary>How many other players are shown.</summary>
    [Preference("ePlayerLimitCount2", 10)]
    public int SelectPlayerLimitCount { get; init; }

    [Preference("FeverOptimizationIndex", -1)]
    public int SelectFeverOptimizationIndex { get; init; }

    [Preference("MemoryOptimizationIndex", -1)]
    public int SelectMemoryOptimizationIndex { get; init; }
}
