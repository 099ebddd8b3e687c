/*
 * Writes a dungeon's total or remaining time into a label, taking the total from the run's dungeon
 * row and counting it as 0 if there is none.
 */
namespace Ardo.Content;

// Display of the remaining time.
public sealed partial class DungeonManager
{
    public const int LIMIT_COLOR_TIME = 10;

    /// <summary>Shows the total time of the dungeon.</summary>
    public static void SetDefaultTime(Label? label)
    {
        label?.Text = UiFormat.Split(TimeSpan.FromMilliseconds(Run.DungeonMeta?.Time_play ?? 0));
        label?.Color = ConfigData.UIColor.DEFAULT_TIME_COLOR;
    }

    public static void SetCurrentTime(Label? label, float seconds)
    {
        label?.Text = UiFormat.Split(TimeSpan.FromSeconds(Math.Max(0, seconds)));
        // Uses the unclamped value: exactly 10 keeps the default colour, and negative values show
        // zero in the limit colour.
        label?.Color = seconds < LIMIT_COLOR_TIME ? ConfigData.UIColor.LIMIT_TIME_COLOR : ConfigData.UIColor.DEFAULT_TIME_COLOR;
    }

    /// <summary>
    /// With a Time_play of 600000 and 595000 ms played, 5 seconds remain, so the limit colour is
    /// used.
    /// </summary>
    public static void SetCurrentTimeFromPlayTimeMs(Label? label, int playTimeMs) =>
        SetCurrentTime(label, ((Run.DungeonMeta?.Time_play ?? 0) - playTimeMs) * 0.001f);
}
