namespace Ardo.Options;

/// <summary>
/// Finds the highest graphics level that the computer can render smoothly, by watching frame times. Short slow phases don't matter: a level that was lowered is
/// tried again later, and after each failure the wait before the next try gets longer.
/// </summary>
public sealed class GraphicsLevelFinder(int level, int most)
{
    /// <summary>Seconds to ignore after a change of zone or level, since loading and compiling shaders slow down the frames.</summary>
    const float SETTLING = 5;

    /// <summary>Seconds by which slow frames must outweigh fast ones before the level is lowered.</summary>
    const float PATIENCE = 15;

    /// <summary>Seconds of fast frames before a higher level is tried, and the factor by which this time grows after each failed try.</summary>
    const float ROOM = 60;
    const int LONGER = 5;

    /// <summary>Seconds after which a level counts as proven.</summary>
    const float HELD = 180;

    /// <summary>Weight of a slow frame against a fast one: if every fifth frame is slow, no higher level is tried.</summary>
    const float DOUBT = 4;

    readonly float[] m_fRooms = [.. Enumerable.Repeat(ROOM, most + 1)];

    float m_fSettling = SETTLING, m_fSlow, m_fRoom, m_fStay;
    bool m_bTries, m_bHasHeld;

    /// <summary>The current level, from 0.</summary>
    public int Level { get; private set; } = Math.Min(level, most);

    /// <summary>
    /// The highest level that has run smoothly for HELD seconds. If there is none yet: the latest level that was in use for that long, else the level at
    /// program start.
    /// </summary>
    public int ProvenLevel { get; private set; } = level;

    /// <summary>Ignores the frame times of the next SETTLING seconds.</summary>
    public void Settle() => m_fSettling = SETTLING;

    public void Follow(float seconds, bool slow)
    {
        m_fSettling -= seconds;
        if (m_fSettling > 0) return;
        m_fSlow = Math.Max(0, m_fSlow + (slow ? seconds : -seconds));
        m_fRoom = Math.Max(0, m_fRoom + (slow ? -seconds * DOUBT : seconds));
        m_fStay += seconds;
        if (m_fRoom >= HELD && (!m_bHasHeld || Level > ProvenLevel)) (ProvenLevel, m_bHasHeld) = (Level, true);
        else if (m_fStay >= HELD && !m_bHasHeld) ProvenLevel = Level;
        if (m_fSlow >= PATIENCE && Level > 0) StepDown();
        else if (Level + 1 < m_fRooms.Length && m_fRoom >= m_fRooms[Level + 1]) Change(Level + 1, tries: true);
    }

    void StepDown()
    {
        // Only a higher level that was just tried counts as failed, not the levels that are left later in the same slow phase.
        if (m_bTries) m_fRooms[Level] *= LONGER;
        Change(Level - 1, tries: false);
    }

    void Change(int level, bool tries)
    {
        (Level, m_bTries, m_fSlow, m_fRoom, m_fStay) = (level, tries, 0, 0, 0);
        Settle();
    }
}
