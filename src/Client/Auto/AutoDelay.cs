using Ardo.Data;

namespace Ardo.Auto;

/// <summary>Which quests have to wait, and until when: whoever falls for one again and again grows first.</summary>
sealed class AutoDelay
{
    /// <summary>After so many seconds a fall counts no longer.</summary>
    const int MOST_FALLS = 3, FORGOTTEN = 900;

    readonly Dictionary<int, (int Times, double Last)> m_dicFalls = [];

    /// <summary>What ends the waiting of each.</summary>
    readonly Dictionary<int, Func<bool>> m_dicOver = [];

    static int Level => DataManager.Instance.Player?.Level ?? 0;

    public bool Holds(int quest) => m_dicOver.TryGetValue(quest, out Func<bool>? isOver) && !isOver();

    public void Begin(int quest, Func<bool> isOver) => m_dicOver[quest] = isOver;

    /// <summary>Until the character has grown.</summary>
    public void Grow(int quest)
    {
        int level = Level;
        Begin(quest, () => Level > level);
    }

    /// <summary>The character has fallen for this quest, or for none; whether that was too often.</summary>
    public bool Fall(int quest)
    {
        (int falls, double last) = m_dicFalls.GetValueOrDefault(quest);
        falls = Clock.RealTime - last > FORGOTTEN ? 1 : falls + 1;
        m_dicFalls[quest] = (falls, Clock.RealTime);
        if (falls < MOST_FALLS) return false;
        m_dicFalls.Remove(quest);
        Grow(quest);
        return true;
    }

    public void Clear()
    {
        m_dicFalls.Clear();
        m_dicOver.Clear();
    }
}
