namespace Ardo.Options;

/// <summary>The page of the options for playing.</summary>
public sealed class OptionGame : Component
{
    public static readonly IReadOnlyList<int> SleepModeTimes = [.. Enum.GetValues<eSLEEP_MODE_TIME>().Select(time => (int)time)];

    public static readonly IReadOnlyList<int> TargetAngles = [.. Enum.GetValues<eTARGET_ANGLE>().Select(angle => (int)angle)];

    /// <summary>Seconds without a touch before the game sleeps.</summary>
    public enum eSLEEP_MODE_TIME
    {
        eSleepOne = 60,
        eSleepFive = 300,
        eSleepTen = 600,
    }

    /// <summary>Degrees in which the pad looks for an enemy.</summary>
    public enum eTARGET_ANGLE
    {
        e20 = 20,
        e45 = 45,
        e90 = 90,
        e120 = 120,
        e180 = 180,
        e360 = 360,
    }
}
