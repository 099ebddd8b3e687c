using ardo_msg_define;

namespace Ardo.Realm.Pvp;

/// <summary>A character's rating and results in one match type. At the start of a new season, half of the points above the initial rating are kept.</summary>
public sealed class ColosseumRecord
{
    public const int Beginning = 1000;

    /// <summary>The season to which the record belongs; 0 for a new record.</summary>
    public int Season { get; set; }

    public double Points { get; set; } = Beginning;

    /// <summary>Matches won in this season.</summary>
    public int Wins { get; set; }

    /// <summary>Matches fought in this season.</summary>
    public int Matches { get; set; }

    /// <summary>Results of this season by the opponents' class: number of wins, and number of all matches.</summary>
    public Dictionary<JobType_e, int[]> Against { get; set; } = [];

    public int LongestWins { get; set; }
    public int LongestLosses { get; set; }

    /// <summary>Length of the current series of wins (positive) or defeats (negative).</summary>
    public int Row { get; set; }

    [PastDate]
    public DateTime Last { get; set; }

    /// <summary>The record of the season before. It goes on if the clock was ahead when this one began.</summary>
    public ColosseumRecord? Before { get; set; }

    /// <summary>Returns the record for a season: this one, the one before, or a new one.</summary>
    internal ColosseumRecord In(int season)
    {
        if (Season == 0)
            Season = season;
        if (Season == season)
            return this;
        if (Season > season && Before is not null)
            return Before.In(season);
        Before = null;
        return new()
        {
            Season = season, Points = Math.Min(Points, Beginning + ((Points - Beginning) / 2)),
            LongestWins = LongestWins, LongestLosses = LongestLosses, Row = Row, Last = Last, Before = this,
        };
    }

    /// <summary>Counts a match. <paramref name="won"/> is null for a draw, which ends a series of wins or defeats.</summary>
    internal void Count(bool? won, double change, DateTime now, params IEnumerable<JobType_e> against)
    {
        foreach (JobType_e job in against.Distinct())
        {
            int[] known = Against.GetValueOrDefault(job, [0, 0]);
            Against[job] = [known[0] + (won == true ? 1 : 0), known[1] + 1];
        }
        Points = Math.Max(0, Points + change);
        Matches++;
        Wins += won == true ? 1 : 0;
        Row = won switch { true => Math.Max(0, Row) + 1, false => Math.Min(0, Row) - 1, _ => 0 };
        (LongestWins, LongestLosses, Last) = (Math.Max(LongestWins, Row), Math.Max(LongestLosses, -Row), now);
    }

    internal Dictionary<JobType_e, versus_record> Versus() =>
        Against.ToDictionary(job => job.Key, job => new versus_record { Win = (short)job.Value[0], Battle = (short)job.Value[1] });
}
