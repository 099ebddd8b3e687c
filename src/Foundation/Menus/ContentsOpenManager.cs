using Ardo.Badges;
using Ardo.Data;
using ardo_define;
using contentsmilestone_meta;

namespace Ardo.Menus;

/// <summary>
/// Knows which contents of the game are open: by what the servers have released, and by how far the player has come. What no
/// row names is always open.
/// </summary>
public sealed partial class ContentsOpenManager : Singleton<ContentsOpenManager>
{
    readonly Dictionary<DisplayUIType_e, contentsmilestone_data> m_dicRow = [];
    readonly Dictionary<open_type_e, List<(int Key, DisplayUIType_e Type)>> m_dicCondition = [];
    readonly Dictionary<DisplayUIType_e, Action> m_dicOpenEvent = [];
    readonly HashSet<DisplayUIType_e> m_listOpen = [];

    public ContentsOpenManager() => Initialize();

    /// <summary>Reads the conditions from their table. Of several rows for one content the first describes it, and each can open it.</summary>
    public void Initialize()
    {
        m_dicRow.Clear();
        m_dicCondition.Clear();
        foreach ((int _, contentsmilestone_data row) in MetaTable.Instance.GetContainerIter<contentsmilestone_data>())
        {
            if (row.Ui_type is DisplayUIType_e._BEGIN or DisplayUIType_e._END) continue;
            m_dicRow.TryAdd(row.Ui_type, row);
            if (!m_dicCondition.TryGetValue(row.Open_type, out List<(int, DisplayUIType_e)>? conditions)) m_dicCondition[row.Open_type] = conditions = [];
            conditions.Add((row.Open_type == open_type_e._BEGIN ? (int)row.Milestone : row.Open_value, row.Ui_type));
        }
    }

    /// <summary>Closes everything again, for another login or another character.</summary>
    public void ResetOpenMileStone()
    {
        Initialize();
        m_listOpen.Clear();
    }

    public void OpenContentsFromMilestone(Milestone milestone) => Open(open_type_e._BEGIN, key => key <= (int)milestone);

    public void OpenContentsFromLevel(int nLevel) => Open(open_type_e.character_level, key => key <= nLevel);

    /// <param name="nSum">The levels of all characters of the account together.</param>
    public void OpenContentsFromTotalLevel(int nSum) => Open(open_type_e.total_level, key => key <= nSum);

    /// <summary>The player has this level now, and his other characters have theirs.</summary>
    public void OpenContentsFromPlayer(int nLevel)
    {
        OpenContentsFromLevel(nLevel);
        Data.Account account = DataManager.Instance.Access<Data.Account>();
        OpenContentsFromTotalLevel(nLevel + account.LobbyCharData.lobbyChars.Where(other => other.Db_id != account.CharacterDbID).Sum(other => other.Level));
    }

    /// <summary>The quest has begun, or is done.</summary>
    public void OpenContentsFromQuest(int nQuestMetaId) => Open(open_type_e.quest, key => key == nQuestMetaId);

    /// <summary>What exactly this condition opens, in the order of the table.</summary>
    public List<DisplayUIType_e> GetOpenUI(open_type_e type, int value) =>
        [.. (m_dicCondition.GetValueOrDefault(type) ?? []).Where(condition => condition.Key == value).Select(condition => condition.Type)];

    public bool IsOpenContentsFromUIType(DisplayUIType_e type) =>
        !m_dicRow.ContainsKey(type) || m_listOpen.Contains(type) || MenuManager.IsEarly(type);

    /// <summary>Whether a content is open, and the row that describes it; none when it always was.</summary>
    public (bool Open, contentsmilestone_data? Row) GetContentsMilestoneData(DisplayUIType_e type) =>
        (m_listOpen.Contains(type), m_dicRow.GetValueOrDefault(type));

    /// <summary>The action runs whenever the content opens.</summary>
    public void AddOpenEvent(DisplayUIType_e type, Action action) => m_dicOpenEvent[type] = m_dicOpenEvent.GetValueOrDefault(type) + action;

    public void RemoveOpenEvent(DisplayUIType_e type, Action action)
    {
        if (m_dicOpenEvent.GetValueOrDefault(type) - action is { } left) m_dicOpenEvent[type] = left;
        else m_dicOpenEvent.Remove(type);
    }

    /// <summary>The player has seen that a content is open.</summary>
    public void ConfirmCotentsOpen(DisplayUIType_e type)
    {
        if (!m_dicRow.TryGetValue(type, out contentsmilestone_data? row)) return;
        if (row.Milestone.IsReached()) m_listOpen.Add(type);
        else m_listOpen.Remove(type);
        m_dicOpenEvent.GetValueOrDefault(type)?.Invoke();
    }

    /// <summary>Opens everything, for developers.</summary>
    public void OnAllContentsOpen()
    {
        m_listOpen.UnionWith(m_dicRow.Keys);
        foreach (Action action in m_dicOpenEvent.Values.ToArray()) action();
        BadgeManager.Instance.AlarmOpenCheck();
        MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false);
    }

    void Open(open_type_e type, Predicate<int> isMet)
    {
        List<DisplayUIType_e> opened = [.. (m_dicCondition.GetValueOrDefault(type) ?? [])
            .Where(condition => isMet(condition.Key) && m_dicRow[condition.Type].Milestone.IsReached() && m_listOpen.Add(condition.Type))
            .Select(condition => condition.Type)];
        if (opened.Count == 0) return;
        foreach (DisplayUIType_e content in opened) m_dicOpenEvent.GetValueOrDefault(content)?.Invoke();
        BadgeManager.Instance.AlarmOpenCheck();
    }
}
