using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>The quest journal: lists of quests by type on the left, details of the selected quest on the right.</summary>
public sealed class QuestJournalUI : UIBaseMenuCommon, IUIParam<QuestJournalParam>
{
    const int CLOSED = -1, NOTHING = 77013;

    static readonly QuestType_e[] s_Tabs = [QuestType_e.Main, QuestType_e.Local, QuestType_e.Npc, QuestType_e.DailyRandom, QuestType_e.Maribel];

    public UIToggleGroup m_tabGroup = null!;
    public RowPool<JournalEntry> m_list = null!;
    public QuestJournalInfo m_questInfo = null!;
    public QuestDailyResetTimeInfo m_resetPanel = null!;

    /// <summary>The quest that was selected last, per tab.</summary>
    readonly int[] m_nLastSelect = new int[s_Tabs.Length];

    /// <summary>The group whose quests are listed, per tab: 0 until one is chosen, <see cref="CLOSED"/> if the player has closed it.</summary>
    readonly int[] m_nOpenGroup = new int[s_Tabs.Length];

    eTAB m_eTab = eTAB.None;

    public enum eTAB
    {
        None = -1,
        Main = 0,
        Local = 1,
        NPC = 2,
        Daily = 3,
        Maribel = 4,
    }

    public enum eQuestState
    {
        Complete = 0,

        /// <summary>Locked by the player's level or an unfinished quest.</summary>
        Disable = 1,
        InProgress = 2,
        Acceptable = 3,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestJournal;

    public override void Initialize()
    {
        m_tabGroup.m_notCallEventAtStarted = true;
        m_tabGroup.SetEvent(OnChangeTab);
        On(m_list.Chosen, OnChosen);
        On<Message.QuestReceiveResetCount>(message => m_resetPanel.SetResetTimeInfo(message.ListResetCount));
        On<Message.QuestDailyReset>(OnDailyReset);
        On<Message.QuestDailyListReset>(OnDailyListReset);
        On<Message.QuestGameBoardRefresh>(OnRefresh);
        On<Message.QuestGameBoardShow>(OnRefresh);
        // Some quests need a party, so their state depends on its size.
        On<Message.PartyGameBoardCount>(OnRefresh);
    }

    public override void Set() => Show(eTAB.Main, QuestHandler.GetFirstQuestByType(QuestType_e.Main)?.MetaId ?? 0);

    public void Set(QuestJournalParam param)
    {
        QuestHandler quests = QuestManager.Instance.GetQuestHandler;
        int quest = param.eForceStartingType == QuestType_e.Npc && quests.GetQuestProgress(QuestType_e.Npc) is [var first, ..] ? first : param.QuestMetaID;
        QuestType_e type = MetaTable.Instance.Get<quest_data>(quest)?.Type ?? param.eForceStartingType;
        int tab = Array.IndexOf(s_Tabs, type);
        if (tab < 0) Set();
        else Show((eTAB)tab, quest);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        ShowTabs();
        NetworkManager.Instance?.cq_open_quest_menu();
    }

    protected override void OnRefresh()
    {
        if (m_eTab == eTAB.None) return;
        Fill(scrolls: false);
    }

    /// <summary>Disables tabs without quests. The tab for local quests is hidden instead.</summary>
    void ShowTabs()
    {
        const float FIRST = 36, STEP = 77;
        int place = 0;
        for (int i = 0; i < s_Tabs.Length; i++)
        {
            bool open = i == 0 || JournalList.HasAny((eTAB)i);
            Engine.Toggle tab = m_tabGroup.GetToggle(i)!;
            tab.Active = open || i != (int)eTAB.Local;
            string why = i == (int)eTAB.Maribel ? ContentsOpenManager.Instance.GetLockReason(DisplayUIType_e.MaribelQuest) : "";
            tab.DisabledReason = open ? "" : why.Length > 0 ? why : LocalizeText.Translation(NOTHING);
            if (tab.Active) tab.Node.LocalPosition = new(FIRST + (STEP * place++), 0, 0);
        }
    }

    /// <summary>Shows the chosen quest. A heading opens or closes its group, or shows what has to be finished first.</summary>
    void OnChosen(JournalEntry entry)
    {
        if (entry.CanChoose)
        {
            m_nLastSelect[(int)m_eTab] = entry.QuestMetaID;
            m_questInfo.SetQuestData(entry);
            return;
        }
        if (entry.Description.Length > 0) InGameNoticeUI.ShowFeedbackMessage(entry.Description);
        else if (entry is { IsQuest: false, Group: not 0 })
        {
            m_nOpenGroup[(int)m_eTab] = entry.IsOpen ? CLOSED : entry.Group;
            if (!entry.IsOpen && FirstOf(JournalList.Of(m_eTab).Where(other => other.Group == entry.Group)) is { CanChoose: true } first)
                m_nLastSelect[(int)m_eTab] = first.QuestMetaID;
        }
        Fill(scrolls: false);
    }

    void Show(eTAB tab, int quest)
    {
        if (quest != 0) (m_nLastSelect[(int)tab], m_nOpenGroup[(int)tab]) = (quest, 0);
        bool stays = m_eTab == tab;
        m_tabGroup.ForceCheck((int)tab);
        if (stays) Fill();
        else if (m_eTab != tab) OnChangeTab((int)tab, true);
    }

    void OnChangeTab(int nIndex, bool bActive)
    {
        if (!bActive) return;
        m_eTab = (eTAB)nIndex;
        m_resetPanel.Node.Active = m_eTab == eTAB.Daily;
        m_list.ScrollToStart();
        Fill();
    }

    void OnDailyReset()
    {
        m_resetPanel.RefreshResetCount();
        OnRefresh();
    }

    /// <summary>Updates the list after the daily quests were reset, and requests the number of resets left.</summary>
    void OnDailyListReset()
    {
        NetworkManager.Instance?.cq_open_quest_menu();
        OnRefresh();
    }

    static bool BeginsHere(int quest) => MetaTable.Instance.Get<quest_data>(quest) is { } row
        && (row.StartZone != 0 ? row.StartZone : row.Zone_meta_id) == DataManager.Instance.Access<Data.World>().ZoneMetaID;

    /// <summary>Returns a quest in progress, else one that can be accepted, preferably in this zone, else any; the default value for none.</summary>
    static JournalEntry FirstOf(IEnumerable<JournalEntry> entries) => entries.Where(entry => entry.CanChoose).OrderBy(entry =>
        entry.State == eQuestState.InProgress ? 0 : entry.State != eQuestState.Acceptable ? 3 : BeginsHere(entry.QuestMetaID) ? 1 : 2).FirstOrDefault();

    /// <summary>
    /// Lists the quests in progress, all headings and the quests of the open group: the group of the selected quest, or one in this zone. Selects the quest
    /// that was selected last.
    /// </summary>
    void Fill(bool scrolls = true)
    {
        List<JournalEntry> all = JournalList.Of(m_eTab);
        int last = m_nLastSelect[(int)m_eTab];
        JournalEntry shown = all.Find(entry => entry.CanChoose && entry.QuestMetaID == last) is { IsQuest: true } known ? known
            : m_eTab == eTAB.Local && FirstOf(all.Where(entry => BeginsHere(entry.QuestMetaID))) is { IsQuest: true } here ? here : FirstOf(all);
        ref int open = ref m_nOpenGroup[(int)m_eTab];
        if (open == 0) open = shown.Group != 0 ? shown.Group : FirstOf(all.Where(entry => entry.Group != 0)).Group;
        int group = open;
        m_list.Fill(all.Where(entry => !entry.IsQuest || entry.Group == 0 || entry.Group == group)
            .Select(entry => entry.IsQuest ? entry : entry with { IsOpen = entry.Group == group }));
        if (m_eTab == eTAB.Daily) m_resetPanel.Refresh();
        m_list.Choose(entry => entry.IsQuest && entry.QuestMetaID == shown.QuestMetaID, scrolls);
        m_questInfo.Node.Active = shown.IsQuest;
        m_questInfo.SetQuestData(shown);
    }
}
