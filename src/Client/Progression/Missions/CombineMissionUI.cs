using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Progression;

/// <summary>What makes stronger for good, step by step, and what the day and the week ask for.</summary>
public sealed class CombineMissionUI : UIBaseMenuCommon, IUIParam<CombineMissionUI.CombineMissionParam>, IUIParam<UIEmptyParam>
{
    public UIToggleGroup m_tabGroup = null!;
    public MissionNormalPage m_missionNormalPage = null!;
    public PeriodQuestPage m_periodQuestPage = null!;

    eTAB m_eTab = eTAB.None;

    public enum eTAB
    {
        None = -1,
        Mission,
        Daily,
        Weekly,
        HighMission,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.Mission;

    public override void Initialize()
    {
        m_tabGroup.SetEvent(OnChangeTab);
        On<Message.MissionUpdateList>(message => OnUpdateMissionList(message.bSucess));
        On<Message.QuestUpdatePeriodGroup>(message => m_periodQuestPage.SetGroup(message.eTermType, message.nQuestGroupMetaId));
    }

    public void Set(CombineMissionParam param) => m_tabGroup.ForceCheck((int)param.eTab);

    public void Set(UIEmptyParam param) => m_tabGroup.ForceCheck((int)eTAB.Mission);

    protected override void OnOpen()
    {
        base.OnOpen();
        NetworkManager.Instance?.cq_mission_info();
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
    }

    void OnUpdateMissionList(bool bSuccess)
    {
        if (!bSuccess) SelfClose();
        else if (m_eTab == eTAB.Mission) m_missionNormalPage.Set();
    }

    void ShowPage()
    {
        m_missionNormalPage.Node.Active = m_eTab == eTAB.Mission;
        m_periodQuestPage.Node.Active = m_eTab is eTAB.Daily or eTAB.Weekly;
        if (m_eTab == eTAB.Mission) m_missionNormalPage.Set();
        else if (m_periodQuestPage.Node.Active) m_periodQuestPage.OpenQuest(m_eTab == eTAB.Daily ? QuestTermType_e.Daily : QuestTermType_e.Weekly);
    }

    /// <param name="eTab">The page that is shown first.</param>
    public sealed record CombineMissionParam(eTAB eTab);
}
