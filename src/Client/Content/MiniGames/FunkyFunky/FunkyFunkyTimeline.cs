using funkyfunky_meta;

namespace Ardo.Content;

/// <summary>
/// The groups (rounds and dances) of a song in their order. Each group begins once. The first group begins only at the start time of the second, directly
/// before it.
/// </summary>
public sealed class FunkyFunkyTimeline(IReadOnlyList<noteGroup> groups)
{
    int m_nNext;

    public bool IsOver { get; private set; }

    /// <summary>The number of rounds that have begun.</summary>
    public int Rounds => groups.Take(m_nNext).Count(group => group.State == state_e.Note);

    /// <summary>Position in the song, in milliseconds, at which the next group begins.</summary>
    float NextStart =>
        Math.Max(1, m_nNext) < groups.Count ? groups[Math.Max(1, m_nNext)].Bgm_time : groups.Count == 0 ? 0 : groups[^1].Bgm_time + groups[^1].Wait_time;

    /// <summary>Returns the group that begins now; null if none does. Returns at most one group per call.</summary>
    public noteGroup? Enter(float time)
    {
        if (IsOver || time < NextStart) return null;
        IsOver = m_nNext == groups.Count;
        return IsOver ? null : groups[m_nNext++];
    }

    /// <summary>Skips the groups that have begun already, for players who join late.</summary>
    public void Skip(float time)
    {
        while (m_nNext < groups.Count && groups[m_nNext].Bgm_time < time) m_nNext++;
    }
}
