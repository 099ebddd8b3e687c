namespace Ardo.Options;

/// <summary>What the player has chosen about playing.</summary>
public sealed record GameOption
{
    /// <summary>Below this share of health, potions are used without being asked for.</summary>
    [Preference("AutoUseHpPercent", 50)]
    public int RecoveryHpPerCent { get; init; }

    [Preference("AutoEquipRecovery", 0)]
    public bool AutoEquip { get; init; }

    [Preference("AutoSleepMode", 0)]
    public bool SleepMode { get; init; }

    /// <summary>Seconds.</summary>
    [Preference("AutoSleepModeTime", 60)]
    public int SleepModeTime { get; init; }

    [Preference("AutoLocalQuest", 0)]
    public bool AutoLocalQuest { get; init; }

    /// <summary>Degrees, though its preference has another name.</summary>
    [Preference("TargetAngleIndex", 0)]
    public int TargetAngleValue { get; init; }

    /// <summary>The pad appears under the finger. Its preference is named for the opposite.</summary>
    [Preference("StaticVirtualPad", 1)]
    public bool FloatingPad { get; init; }

    [Preference("eNest", 1)]
    public bool NestVibration { get; init; }

    [Preference("eTimeSpace", 1)]
    public bool TimeSpaceVibration { get; init; }

    [Preference("eColosseum", 1)]
    public bool ColosseumVibration { get; init; }
}
