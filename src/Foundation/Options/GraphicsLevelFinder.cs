namespace Ardo.Options;

/// <summary>
/// Finds the level of pictures that the machine can draw, from how its frames go. Only what lasts counts: a level that was given up in a busy minute
/// comes back, and one that fails again is tried ever more seldom.
/// </summary>
public sealed class GraphicsLevelFinder(int level, int most)
{
    /// <summary>A new place, and another level, read and compile what they show.</summary>
    const float SETTLING = 5;

    /// <summary>So many seconds more of slow frames than of others are the machine.</summary>
    const float PATIENCE = 15;

    /// <summary>Seconds with room before more is tried, and how much longer it takes after each try that failed.</summary>
    const float ROOM = 60;
    const int LONGER = 5;

    /// <summary>Seconds after which a level has proved itself.</summary>
    const float HELD = 180;

    /// <summary>Where every fifth frame is slow, there is no room.</summary>
    const float DOUBT = 4;

    readonly float[] m_fRooms = [.. Enumerable.Repeat(ROOM, most + 1)];

    float m_fSettling = SETTLING, m_fSlow, m_fRoom, m_fStay;
    bool m_bTries, m_bHasHeld;

    /// <summary>What is drawn now, from 0.</summary>
    public int Level { get; private set; } = Math.Min(level, most);

    /// <summary>
    /// The best level that has had room for some minutes. Before there is one, the latest that was kept for as long; else the one at the start of the game.
    /// </summary>
    public int ProvenLevel { get; private set; } = level;

    /// <summary>The next frames say nothing.</summary>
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
        // Of several steps in a busy time only the first one tells something about its level.
        if (m_bTries) m_fRooms[Level] *= LONGER;
        Change(Level - 1, tries: false);
    }

    void Change(int level, bool tries)
    {
        (Level, m_bTries, m_fSlow, m_fRoom, m_fStay) = (level, tries, 0, 0, 0);
        Settle();
    }
}
