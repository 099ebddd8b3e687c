namespace Ardo.Options;

/// <summary>The page of the options for playing.</summary>
public sealed class OptionGame : Component
{
    /// <summary>Seconds without a touch before the game sleeps.</summary>
    public static readonly IReadOnlyList<int> SleepModeTimes = [60, 300, 600];

    /// <summary>Degrees in which the pad looks for an enemy.</summary>
    public static readonly IReadOnlyList<int> TargetAngles = [20, 45, 90, 120, 180, 360];
}
