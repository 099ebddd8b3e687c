using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>The quest journal: lists of quests by type on the left, details of the selected quest on the right.</summary>
public sealed class QuestJournalUI : UIBaseMenuCommon, IUIParam<QuestJournalParam>
{
    static readonly QuestType_e[] s_Tabs = [QuestType_e.Main, QuestType_e.Local, QuestType_e.Npc, QuestType_e.DailyRandom, QuestType_e.Maribel];

    public UIToggleGroup m_tabGroup = null!;
    public RowPool<JournalEntry> m_list = null!;
    public QuestJournalInfo m_questInfo = null!;
    public QuestDailyResetTimeInfo m_resetPanel = null!;

    /// <summary>The quest that was selected last, per tab.</summary>
    readonly int[] m_nLastSelect = new int[s_Tabs.Length];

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
        ShowTabs();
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
        NetworkManager.Instance?.cq_open_quest_menu();
    }

    protected override void OnRefresh()
    {
        if (m_eTab == eTAB.None) return;
        Fill(scrolls: false);
        if (m_list.HasChosen) m_questInfo.SetQuestData(m_list.ChosenData);
    }

    /// <summary>Hides tabs without quests and closes the gaps between the others.</summary>
    void ShowTabs()
    {
        const float FIRST = 36, STEP = 77;
        int place = 0;
        for (int i = 0; i < s_Tabs.Length; i++)
        {
            bool shown = i == 0 || JournalList.HasAny((eTAB)i);
            m_tabGroup.SetActiveToggle(i, shown);
            if (shown) m_tabGroup.GetToggle(i)!.Node.LocalPosition = new(FIRST + (STEP * place++), 0, 0);
        }
    }

    /// <summary>Shows the chosen quest. A heading only shows what has to be finished first, and the previous quest stays selected.</summary>
    void OnChosen(JournalEntry entry)
    {
        if (entry.IsQuest)
        {
            m_nLastSelect[(int)m_eTab] = entry.QuestMetaID;
            m_questInfo.SetQuestData(entry);
            return;
        }
        if (entry.Description.Length > 0) InGameNoticeUI.ShowFeedbackMessage(entry.Description);
        m_list.ChooseAt(m_list.Data.TakeWhile(other => other.QuestMetaID != m_questInfo.QuestMetaId).Count());
    }

    void Show(eTAB tab, int quest)
    {
        if (quest != 0) m_nLastSelect[(int)tab] = quest;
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

    /// <summary>
    /// Fills the list and selects the quest that was selected last, else one in progress, else one that can be accepted, preferably in this zone.
    /// </summary>
    void Fill(bool scrolls = true)
    {
        int wanted = m_nLastSelect[(int)m_eTab];
        m_list.Fill(JournalList.Of(m_eTab));
        if (m_eTab == eTAB.Daily) m_resetPanel.Refresh();
        bool found = (wanted != 0 && m_list.Choose(entry => entry.QuestMetaID == wanted, scrolls))
            || m_list.Choose(entry => entry is { IsQuest: true, State: eQuestState.InProgress })
            || m_list.Choose(entry => entry is { IsQuest: true, State: eQuestState.Acceptable } && BeginsHere(entry.QuestMetaID))
            || m_list.Choose(entry => entry is { IsQuest: true, State: eQuestState.Acceptable }) || m_list.Choose(entry => entry.IsQuest);
        m_questInfo.Node.Active = found;
    }
}
