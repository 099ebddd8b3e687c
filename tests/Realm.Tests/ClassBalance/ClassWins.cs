using ardo_define;

namespace Ardo.Tests;

/// <summary>How many of their duels the classes have won against each other, in per cent.</summary>
sealed class ClassWins
{
    readonly Dictionary<(JobType_e One, JobType_e Other), double> m_shares = [];
    readonly List<double> m_times = [];

    /// <summary>The most that a class has won against another one.</summary>
    public double Most => m_shares.Values.Max();

    /// <summary>The average duration of a duel.</summary>
    public double Seconds => m_times.Average();

    /// <summary>Adds the duels of two classes. A draw counts as half a victory.</summary>
    public void Add(JobType_e one, JobType_e other, IReadOnlyList<ClassDuel> duels)
    {
        double share = duels.Average(duel => duel.Winner == one ? 100 : duel.Winner == other ? 0 : 50);
        (m_shares[(one, other)], m_shares[(other, one)]) = (share, 100 - share);
        m_times.AddRange(duels.Select(duel => duel.Time.TotalSeconds));
    }

    public double Of(JobType_e one, JobType_e other) => m_shares[(one, other)];

    /// <summary>Returns the share of all duels of a class.</summary>
    public double Of(JobType_e one) => m_shares.Where(share => share.Key.One == one).Average(share => share.Value);

    public string Describe(JobType_e one) =>
        $"{one} wins against {string.Join(", ", m_shares.Where(share => share.Key.One == one).Select(share => $"{share.Key.Other} {share.Value:0}"))}";
}
