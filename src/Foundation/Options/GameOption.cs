namespace Ardo.Options;

public sealed record GameOption
{
    /// <summary>Percentage of health below which potions are used automatically.</summary>
    [Preference("AutoUseHpPercent", 50, most: 100)]
    public int RecoveryHpPerCent { get; init; }

    [Preference("AutoEquipRecovery", 0)]
    public bool AutoEquip { get; init; }

    [Preference("AutoSleepMode", 0)]
    public bool SleepMode { get; init; }

    /// <summary>Seconds without input until sleep mode starts.</summary>
    [Preference("AutoSleepModeTime", 60, most: 600)]
    public int SleepModeTime { get; init; }

    /// <summary>Whether auto play skips local quests. The preference's name says the opposite.</summary>
    [Preference("AutoLocalQuest", 0)]
    public bool AutoLocalQuest { get; init; }

    /// <summary>The angle in degrees within which an attack looks for a target. The preference's name says "index", but it isn't one.</summary>
    [Preference("TargetAngleIndex", 0, most: 360)]
    public int TargetAngleValue { get; init; }

    /// <summary>Whether the virtual pad has a fixed position instead of appearing under the finger.</summary>
    [Preference("StaticVirtualPad", 1, Inverse = true)]
    public bool StaticVirtualPad { get; init; }

    [Preference("eNest", 1)]
    public bool NestVibration { get; init; }

    [Preference("eTimeSpace", 1)]
    public bool TimeSpaceVibration { get; init; }

    [Preference("eColosseum", 1)]
    public bool ColosseumVibration { get; init; }

    /// <summary>Returns a copy with the default values, except for the target angle, which is kept.</summary>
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
