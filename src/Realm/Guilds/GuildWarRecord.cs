/*
 * Keeps a guild's rating and tallies its wins and losses by kind of war; Count changes only the
 * tallies, never the rating.
 */
using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>A guild's rating and its wins and losses in guild wars.</summary>
public sealed class GuildWarRecord
{
    public const int FirstRating = 1000;

    public int Rating { get; set; } = FirstRating;

    public int HuntsWon { get; set; }
    public int HuntsLost { get; set; }
    public int MeleesWon { get; set; }
    public int MeleesLost { get; set; }
    public int FlagsWon { get; set; }
    public int FlagsLost { get; set; }

    internal void Count(GuildWarType_e kind, bool isWon)
    {
        switch (kind, isWon)
        {
            case (GuildWarType_e.HUNT, true): HuntsWon++; break;
            case (GuildWarType_e.HUNT, _): HuntsLost++; break;
            case (GuildWarType_e.Occupation, true): FlagsWon++; break;
            case (GuildWarType_e.Occupation, _): FlagsLost++; break;
            // Kinds other than HUNT and Occupation are counted as melees, so these two cases have
            // to stay below the specific ones.
            case (_, true): MeleesWon++; break;
            default: MeleesLost++; break;
        }
    }

    internal int All => HuntsWon + HuntsLost + MeleesWon + MeleesLost + FlagsWon + FlagsLost;
}
