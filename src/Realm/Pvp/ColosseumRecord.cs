using ardo_msg_define;

namespace Ardo.Realm.Pvp;

/// <summary>Points and results in one kind of match. A new season keeps half of what was above the beginning.</summary>
public sealed class ColosseumRecord
{
    public const int Beginning = 1000;

    /// <summary>The season in which he last fought.</summary>
    public int Season { get; set; }

    public double Points { get; set; } = Beginning;

    /// <summary>Of this season.</summary>
    public int Wins { get; set; }

    /// <summary>Of this season.</summary>
    public int Matches { get; set; }

    /// <summary>Of this season, against each class: matches won, and all.</summary>
    public Dictionary<JobType_e, int[]> Against { get; set; } = [];

    public int LongestWins { get; set; }
    public int LongestLosses { get; set; }

    /// <summary>Above zero so many won in a row, below zero lost.</summary>
    public int Row { get; set; }

    [PastDate]
    public DateTime Last { get; set; }

    /// <summary>Brings it into the season of today.</summary>
    internal ColosseumRecord In(int season)
    {
        if (Season != season)
            (Season, Points, Wins, Matches, Against) = (season, Season == 0 ? Points : Math.Min(Points, Beginning + ((Points - Beginning) / 2)), 0, 0, []);
        return this;
    }

    /// <param name="won">Null for a match that nobody has won; it ends a row of either kind.</param>
    /// <param name="change">In points.</param>
    /// <param name="now">When.</param>
    /// <param name="against">The classes of the others.</param>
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
