using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Delays quests that automatic play can't continue. After repeated deaths, the character has to become stronger first.</summary>
sealed class AutoQuestDelay
{
    /// <summary>MAX_DEATHS: number of deaths after which a quest is delayed. FORGOTTEN: seconds without a death after which the count starts anew.</summary>
    const int MAX_DEATHS = 3, FORGOTTEN = 900;

    /// <summary>Number of potions that hunting may use up until the character gains a level. The others are reserved for bosses.</summary>
    const int MAX_POTIONS = 10;

    /// <summary>After too many deaths or used potions, the hunted monsters have at most this share of the level of those that were too strong.</summary>
    const double MONSTER_LEVEL_FACTOR = 2 / 3.0;

    readonly Dictionary<int, (int Times, double Last)> m_dicFalls = [];

    /// <summary>For each delayed quest the condition that ends the delay.</summary>
    readonly Dictionary<int, Func<bool>> m_dicOver = [];

    /// <summary>Minimum number of levels by which hunted monsters are below the character. Raised after too many deaths or used potions.</summary>
    int m_nBelow;

    /// <summary>The character's level, and the number of potions that had been used when the hunt began or this level was reached.</summary>
    (int Level, int Potions) m_hunt;

    static int Level => DataManager.Instance.Player?.Level ?? 0;

    /// <summary>Number of times that the player has asked for quests.</summary>
    public int QuestRequests { get; set; }

    /// <summary>Highest level of the monsters that automatic play hunts.</summary>
    public int MaxMonsterLevel => Math.Max(1, Level - m_nBelow);

    public bool IsDelayed(int quest) => m_dicOver.TryGetValue(quest, out Func<bool>? isOver) && !isOver();

    public void Delay(int quest, Func<bool> isOver) => m_dicOver[quest] = isOver;

    public void End(int quest) => m_dicOver.Remove(quest);

    /// <summary>Delays a quest until the character has gained a level, the player asks for quests, or only a dialogue is left to do.</summary>
    public void DelayUntilStronger(int quest)
    {
        (int level, int wishes) = (Level, QuestRequests);
        Delay(quest, () => Level > level || QuestRequests > wishes || QuestAims.IsTalkLeft(quest));
    }

    /// <summary>Counts a death. Returns true if there were too many; the quest is then delayed.</summary>
    /// <param name="quest">The quest that was followed; 0 for none.</param>
    /// <param name="foes">The level of the monster that the character was fighting; 0 for the boss of a quest or no monster.</param>
    public bool CountDeath(int quest, int foes = 0)
    {
        (int falls, double last) = m_dicFalls.GetValueOrDefault(quest);
        falls = Clock.RealTime - last > FORGOTTEN ? 1 : falls + 1;
        m_dicFalls[quest] = (falls, Clock.RealTime);
        if (falls < MAX_DEATHS) return false;
        m_dicFalls.Remove(quest);
        DelayUntilStronger(quest);
        if (foes > 0) LowerMonsterLevel(foes);
        return true;
    }

    public void BeginHunt() => m_hunt = default;

    /// <summary>Counts the potions that the hunt for a monster uses up. Returns true if there were too many; weaker monsters are hunted from then on.</summary>
    public bool CountPotions(int unitMetaId)
    {
        int used = InventoryManager.Instance.HealthPotionsUsed;
        if (m_hunt.Level != Level) m_hunt = (Level, used);
        if (used - m_hunt.Potions < MAX_POTIONS) return false;
        LowerMonsterLevel(MetaTable.Instance.Get<unit_data>(unitMetaId)?.Level ?? Level);
        return true;
    }

    /// <summary>Makes automatic play hunt weaker monsters than those of the given level.</summary>
    void LowerMonsterLevel(int foes) => m_nBelow = Math.Max(m_nBelow, Level - (int)(Math.Min(foes, Level) * MONSTER_LEVEL_FACTOR));

    public void Clear()
    {
        m_nBelow = 0;
        m_dicFalls.Clear();
        m_dicOver.Clear();
    }
}
