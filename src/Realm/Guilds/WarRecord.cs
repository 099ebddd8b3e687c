/*
 * Holds a guild's rating, which starts at 1000, beside separate counts of wins and losses for
 * three kinds of fight.
 */
namespace Ardo.Realm.Guilds;

/// <summary>How a guild has fought so far.</summary>
public sealed class WarRecord
{
    public const int FirstRating = 1000;

    public int Rating { get; set; } = FirstRating;

    public int HuntsWon { get; set; }
    public int HuntsLost { get; set; }
    public int MeleesWon { get; set; }
    public int MeleesLost { get; set; }
    public int FlagsWon { get; set; }
    public int FlagsLost { get; set; }

    /// <summary>
    /// Summed anew at each read, so it follows the six counters.
    /// </summary>
    internal int All => HuntsWon + HuntsLost + MeleesWon + MeleesLost + FlagsWon + FlagsLost;
}
