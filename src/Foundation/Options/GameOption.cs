namespace Ardo.Options;

/// <summary>What the player has chosen about playing.</summary>
public sealed record GameOption
{
    /// <summary>Below this share of health, potions are used without being asked for.</summary>
    [Preference("AutoUseHpPercent", 50, most: 100)]
    public int RecoveryHpPerCent { get; init; }

    [Preference("AutoEquipRecovery", 0)]
    public bool AutoEquip { get; init; }

    [Preference("AutoSleepMode", 0)]
    public bool SleepMode { get; init; }

    /// <summary>Seconds.</summary>
    [Preference("AutoSleepModeTime", 60, most: 600)]
    public int SleepModeTime { get; init; }

    [Preference("AutoLocalQuest", 0)]
    public bool AutoLocalQuest { get; init; }

    /// <summary>Degrees, though its preference has another name.</summary>
    [Preference("TargetAngleIndex", 0, most: 360)]
    public int TargetAngleValue { get; init; }

    /// <summary>The pad stays in its corner instead of appearing under the finger.</summary>
    [Preference("StaticVirtualPad", 1, Inverse = true)]
    public bool StaticVirtualPad { get; init; }

    [Preference("eNest", 1)]
    public bool NestVibration { get; init; }

    [Preference("eTimeSpace", 1)]
    public bool TimeSpaceVibration { get; init; }

    [Preference("eColosseum", 1)]
    public bool ColosseumVibration { get; init; }

    /// <summary>A copy with what the game proposes; the angle stays the player's.</summary>
    public GameOption ReSet() => new()
    {
        RecoveryHpPerCent = 50,
        SleepModeTime = OptionGame.SleepModeTimes[0],
        TargetAngleValue = TargetAngleValue,
        NestVibration = true,
        TimeSpaceVibration = true,
        ColosseumVibration = true,
    };
}
