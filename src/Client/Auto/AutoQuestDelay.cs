using Ardo.Data;

namespace Ardo.Auto;

/// <summary>Which quests have to wait, and until when: whoever falls for one again and again grows first.</summary>
sealed class AutoQuestDelay
{
    /// <summary>After so many seconds a fall counts no longer.</summary>
    const int MOST_FALLS = 3, FORGOTTEN = 900;

    /// <summary>Whoever was felled too often hunts foes of so much of their level.</summary>
    const double WEAKER = 2 / 3.0;

    readonly Dictionary<int, (int Times, double Last)> m_dicFalls = [];

    /// <summary>What ends the waiting of each.</summary>
    readonly Dictionary<int, Func<bool>> m_dicOver = [];

    /// <summary>So many levels below his own are the foes that are a match for him: what felled him once comes back only when he has outgrown it.</summary>
    int m_nBelow;

    static int Level => DataManager.Instance.Player?.Level ?? 0;

    /// <summary>So often the player has asked for quests himself.</summary>
    public int QuestRequests { get; set; }

    /// <summary>Foes up to this level are a match for the character.</summary>
    public int MaxMonsterLevel => Math.Max(1, Level - m_nBelow);

    public bool IsDelayed(int quest) => m_dicOver.TryGetValue(quest, out Func<bool>? isOver) && !isOver();

    public void Delay(int quest, Func<bool> isOver) => m_dicOver[quest] = isOver;

    public void End(int quest) => m_dicOver.Remove(quest);

    /// <summary>Until the character has grown, the player wants it all the same, or only a talk is left.</summary>
    public void DelayUntilStronger(int quest)
    {
        (int level, int wishes) = (Level, QuestRequests);
        Delay(quest, () => Level > level || QuestRequests > wishes || AutoQuestController.IsTalkLeft(quest));
    }

    /// <summary>The character has fallen for this quest, or for none; whether that was too often.</summary>
    /// <param name="quest">0 for none.</param>
    /// <param name="foes">The level of the usual foes who felled him; 0 for a great one, or nobody.</param>
    public bool CountDeath(int quest, int foes = 0)
    {
        (int falls, double last) = m_dicFalls.GetValueOrDefault(quest);
        falls = Clock.RealTime - last > FORGOTTEN ? 1 : falls + 1;
        m_dicFalls[quest] = (falls, Clock.RealTime);
        if (falls < MOST_FALLS) return false;
        m_dicFalls.Remove(quest);
        DelayUntilStronger(quest);
        if (foes > 0) LowerMonsterLevel(foes);
        return true;
    }

    /// <summary>Foes of this level are no match for the character, whatever his own one says.</summary>
    public void LowerMonsterLevel(int foes) => m_nBelow = Math.Max(m_nBelow, Level - (int)(Math.Min(foes, Level) * WEAKER));

    public void Clear()
    {
        m_nBelow = 0;
        m_dicFalls.Clear();
        m_dicOver.Clear();
    }
}
