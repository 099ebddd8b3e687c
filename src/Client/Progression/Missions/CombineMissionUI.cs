using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>The window for missions, with tabs for permanent, daily and weekly ones.</summary>
public sealed class CombineMissionUI : UIBaseMenuCommon, IUIParam<CombineMissionUI.CombineMissionParam>, IUIParam<UIEmptyParam>
{
    /// <summary>Character level that unlocks high missions.</summary>
    public const int HIGH_LEVEL = 40;

    const float COUNTS_AFTER = 5;

    /// <summary>The badges of the tabs, in their order.</summary>
    static readonly eBadgeType[] s_badges = [eBadgeType.MissionTab, eBadgeType.DailyQuestTab, eBadgeType.WeeklyQuestTab, eBadgeType.WeeklyHighMissionTab];

    public UIToggleGroup m_tabGroup = null!;
    public MissionNormalPage m_missionNormalPage = null!;
    public PeriodQuestPage m_periodQuestPage = null!;

    public Node m_objHighMissionLock = null!;

    eTAB m_eTab = eTAB.None;

    public enum eTAB
    {
        None = -1,
        Mission,
        Daily,
        Weekly,
        HighMission,
    }

    public static bool IsHighOpen => DataManager.Instance.Player?.Level >= HIGH_LEVEL;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Mission;

    public override void Initialize()
    {
        m_tabGroup.SetEvent(OnChangeTab);
        On<Message.MissionUpdateList>(message => OnUpdateMissionList(message.bSucess));
        On<Message.QuestUpdatePeriodGroup>(message => m_periodQuestPage.SetGroup(message.eTermType, message.nQuestGroupMetaId));
    }

    public void Set(CombineMissionParam param) => m_tabGroup.ForceCheck((int)param.eTab);

    /// <summary>Opens the first tab with a reward, because the list of news leads here without naming the tab.</summary>
    public void Set(UIEmptyParam param) =>
        m_tabGroup.ForceCheck(Math.Max((int)eTAB.Mission, Array.FindIndex(s_badges, badge => BadgeManager.Instance.GetBagdeCount(badge, 0) > 0)));

    protected override void OnOpen()
    {
        base.OnOpen();
        UpdateHighMissionTab();
        // The progress changes while the window is open, for example during auto play, so it is requested regularly.
        Repeat(COUNTS_AFTER, () =>
        {
            if (m_eTab <= eTAB.Mission) NetworkManager.Instance?.cq_mission_info();
        });
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        ShowPage();
    }

    protected override void OnClose()
    {
        base.OnClose();
        m_eTab = eTAB.None;
    }

    void OnChangeTab(int nIndex, bool bValue)
    {
        if (!bValue || (eTAB)nIndex == m_eTab) return;
        m_eTab = (eTAB)nIndex;
        m_periodQuestPage.ResetScrollPosition();
        ShowPage();
        if (m_eTab == eTAB.Mission) m_missionNormalPage.ScrollToReward();
    }

    void OnUpdateMissionList(bool bSuccess)
    {
        if (!bSuccess) SelfClose();
        else if (m_eTab == eTAB.Mission) m_missionNormalPage.Set();
    }

    void ShowPage()
    {
        m_missionNormalPage.Node.Active = m_eTab == eTAB.Mission;
        m_periodQuestPage.Node.Active = m_eTab is eTAB.Daily or eTAB.Weekly or eTAB.HighMission;
        if (m_eTab == eTAB.Mission) m_missionNormalPage.Set();
        else if (m_periodQuestPage.Node.Active) m_periodQuestPage.OpenQuest(m_eTab);
    }

    void UpdateHighMissionTab() => m_objHighMissionLock.Active = !IsHighOpen;

    public sealed record CombineMissionParam(eTAB eTab);
}
