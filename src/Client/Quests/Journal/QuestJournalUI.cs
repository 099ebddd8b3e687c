using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>All that the player has to do, has done and could do: lists by kind at the left, and beside them what was chosen.</summary>
public sealed class QuestJournalUI : UIBaseMenuCommon, IUIParam<QuestJournalParam>
{
    static readonly QuestType_e[] s_Tabs = [QuestType_e.Main, QuestType_e.Local, QuestType_e.Npc, QuestType_e.DailyRandom, QuestType_e.Maribel];

    public UIToggleGroup m_tabGroup = null!;
    public RowPool<JournalEntry> m_list = null!;
    public QuestJournalInfo m_questInfo = null!;
    public QuestDailyResetTimeInfo m_resetPanel = null!;

    /// <summary>What was looked at last, by tab.</summary>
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

        /// <summary>Something else comes first.</summary>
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
        // Some errands take two.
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
        Fill();
        if (m_list.HasChosen) m_questInfo.SetQuestData(m_list.ChosenData);
    }

    /// <summary>Tabs without anything close up.</summary>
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

    /// <summary>A heading only tells what comes before it.</summary>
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

    /// <summary>A new day, or a new draw: how many draws are left says the server.</summary>
    void OnDailyListReset()
    {
        NetworkManager.Instance?.cq_open_quest_menu();
        OnRefresh();
    }

    static bool BeginsHere(int quest) => MetaTable.Instance.Get<quest_data>(quest) is { } row
        && (row.StartZone != 0 ? row.StartZone : row.Zone_meta_id) == DataManager.Instance.Access<Data.World>().ZoneMetaID;

    /// <summary>What the player looked at stays, else it opens on what goes on, or could begin here.</summary>
    void Fill()
    {
        int wanted = m_nLastSelect[(int)m_eTab];
        m_list.Fill(JournalList.Of(m_eTab));
        if (m_eTab == eTAB.Daily) m_resetPanel.Refresh();
        bool found = (wanted != 0 && m_list.Choose(entry => entry.QuestMetaID == wanted))
            || m_list.Choose(entry => entry is { IsQuest: true, State: eQuestState.InProgress })
            || m_list.Choose(entry => entry is { IsQuest: true, State: eQuestState.Acceptable } && BeginsHere(entry.QuestMetaID))
            || m_list.Choose(entry => entry is { IsQuest: true, State: eQuestState.Acceptable }) || m_list.Choose(entry => entry.IsQuest);
        m_questInfo.Node.Active = found;
    }
}
