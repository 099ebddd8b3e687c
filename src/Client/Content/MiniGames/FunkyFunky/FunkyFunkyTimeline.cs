using funkyfunky_meta;

namespace Ardo.Content;

/// <summary>The steps of a dance along its song. Each is entered once, in its order; the first one when the second is near.</summary>
public sealed class FunkyFunkyTimeline(IReadOnlyList<noteGroup> groups)
{
    int m_nNext;

    public bool IsOver { get; private set; }

    /// <summary>How many rounds have come so far.</summary>
    public int Rounds => groups.Take(m_nNext).Count(group => group.State == state_e.Note);

    /// <summary>When the next step begins, in milliseconds of the song.</summary>
    float NextStart =>
        Math.Max(1, m_nNext) < groups.Count ? groups[Math.Max(1, m_nNext)].Bgm_time : groups.Count == 0 ? 0 : groups[^1].Bgm_time + groups[^1].Wait_time;

    /// <summary>The step that begins now, if one does; one at a time.</summary>
    public noteGroup? Enter(float time)
    {
        if (IsOver || time < NextStart) return null;
        IsOver = m_nNext == groups.Count;
        return IsOver ? null : groups[m_nNext++];
    }

    /// <summary>Whoever comes late begins with the next step; what has gone by isn't asked of him.</summary>
    public void Skip(float time)
    {
        while (m_nNext < groups.Count && groups[m_nNext].Bgm_time < time) m_nNext++;
    }
}
