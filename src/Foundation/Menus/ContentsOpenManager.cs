using Ardo.Badges;
using Ardo.Data;
using ardo_define;
using contentsmilestone_meta;

namespace Ardo.Menus;

/// <summary>
/// Knows which contents of the game, such as dungeons or the farm, are open. That depends on the released milestone and the player's progress. Contents without
/// a row in the table are always open.
/// </summary>
public sealed partial class ContentsOpenManager : Singleton<ContentsOpenManager>
{
    readonly Dictionary<DisplayUIType_e, contentsmilestone_data> m_dicRow = [];
    readonly Dictionary<open_type_e, List<(int Key, DisplayUIType_e Type)>> m_dicCondition = [];
    readonly Dictionary<DisplayUIType_e, Action> m_dicOpenEvent = [];
    readonly HashSet<DisplayUIType_e> m_listOpen = [];

    public ContentsOpenManager() => Initialize();

    /// <summary>
    /// Reads the conditions from the table. If a content has several rows, each of them can open it. The first row is used to describe the condition to the
    /// player.
    /// </summary>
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

    /// <summary>Closes all contents again, for another login or another character.</summary>
    public void ResetOpenMileStone()
    {
        Initialize();
        m_listOpen.Clear();
    }

    public void OpenContentsFromMilestone(Milestone milestone) => Open(open_type_e._BEGIN, key => key <= (int)milestone);

    public void OpenContentsFromLevel(int nLevel) => Open(open_type_e.character_level, key => key <= nLevel);

    /// <param name="nSum">The sum of the levels of all characters of the account.</param>
    public void OpenContentsFromTotalLevel(int nSum) => Open(open_type_e.total_level, key => key <= nSum);

    /// <summary>Opens the contents for the player's level, and those for the sum of the levels of all characters of the account.</summary>
    public void OpenContentsFromPlayer(int nLevel)
    {
        OpenContentsFromLevel(nLevel);
        Data.Account account = DataManager.Instance.Access<Data.Account>();
        OpenContentsFromTotalLevel(nLevel + account.LobbyCharData.lobbyChars.Where(other => other.Db_id != account.CharacterDbID).Sum(other => other.Level));
    }

    /// <summary>Opens the contents that depend on this quest. Called when the quest has been accepted or completed.</summary>
    public void OpenContentsFromQuest(int nQuestMetaId) => Open(open_type_e.quest, key => key == nQuestMetaId);

    /// <summary>Returns the contents that open at exactly this value of the condition, in table order.</summary>
    public List<DisplayUIType_e> GetOpenUI(open_type_e type, int value) =>
        [.. (m_dicCondition.GetValueOrDefault(type) ?? []).Where(condition => condition.Key == value).Select(condition => condition.Type)];

    public bool IsOpenContentsFromUIType(DisplayUIType_e type) =>
        !m_dicRow.ContainsKey(type) || m_listOpen.Contains(type) || MenuManager.IsEarly(type);

    /// <summary>Returns whether a content has been opened, and the table row with its opening condition; null if the content has no row.</summary>
    public (bool Open, contentsmilestone_data? Row) GetContentsMilestoneData(DisplayUIType_e type) =>
        (m_listOpen.Contains(type), m_dicRow.GetValueOrDefault(type));

    public void AddOpenEvent(DisplayUIType_e type, Action action) => m_dicOpenEvent[type] = m_dicOpenEvent.GetValueOrDefault(type) + action;

    public void RemoveOpenEvent(DisplayUIType_e type, Action action)
    {
        if (m_dicOpenEvent.GetValueOrDefault(type) - action is { } left) m_dicOpenEvent[type] = left;
        else m_dicOpenEvent.Remove(type);
    }

    /// <summary>
    /// Opens a content if its milestone has been reached, else closes it; then runs its open events. Called at the first click on the content's menu button,
    /// and when its toggle is unlocked.
    /// </summary>
    public void ConfirmCotentsOpen(DisplayUIType_e type)
    {
        if (!m_dicRow.TryGetValue(type, out contentsmilestone_data? row)) return;
        if (row.Milestone.IsReached()) m_listOpen.Add(type);
        else m_listOpen.Remove(type);
        m_dicOpenEvent.GetValueOrDefault(type)?.Invoke();
    }

    /// <summary>Opens all contents; a developer command.</summary>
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
