namespace Ardo.Core;

// Times of the game server's clock.
public static partial class CommonFunc
{
    /// <summary>The next daily reset, and the whole seconds until it.</summary>
    public static DateTime GetNextInitTime(out float remainTime)
    {
        DateTime now = TimeManager.Instance.GetCurrentTime(false);
        DateTime reset = now.Date.AddHours(ConfigManager.Instance.config.reset_hour);
        if (reset <= now) reset = reset.AddDays(1);
        remainTime = (float)Math.Ceiling((reset - now).TotalSeconds);
        return reset;
    }
}
