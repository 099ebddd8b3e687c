using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using questgroup_meta;
using quest_meta;

namespace Ardo.Progression;

/// <summary>The missions of the day or of the week, in the order of the group that is in force.</summary>
public sealed class PeriodQuestPage : Component
{
    const int TODAY = 85506, THIS_WEEK = 85507;

    public Label m_lbDescription = null!;
    public RowPool<quest_data> m_Grid = null!;
    public Button m_btnTakeAll = null!;

    readonly Dictionary<QuestTermType_e, int> m_groups = [];
    QuestTermType_e m_eTerm;

    public void OpenQuest(QuestTermType_e eTerm)
    {
        m_eTerm = eTerm;
        m_lbDescription.Text = LocalizeText.Translation(eTerm == QuestTermType_e.Daily ? TODAY : THIS_WEEK);
        NetworkManager.Instance?.cq_term_quest_info();
        ShowQuests();
    }

    public void SetGroup(QuestTermType_e eTerm, int nQuestGroup)
    {
        m_groups[eTerm] = nQuestGroup;
        if (eTerm == m_eTerm) ShowQuests();
    }

    public void ResetScrollPosition() => m_Grid.ScrollToStart();

    /// <summary>Counts go on while the page is open.</summary>
    public void ShowQuests()
    {
        quest_data[] quests = [.. (MetaTable.Instance.Get<questgroup_data>(m_groups.GetValueOrDefault(m_eTerm))?.Quests ?? [])
            .Select(entry => MetaTable.Instance.Get<quest_data>(entry.Quest_meta_id)).OfType<quest_data>().Where(IsListed)];
        m_Grid.Fill(quests);
        m_btnTakeAll.isEnabled = quests.Any(row => DeedRow.GetState(row) == DeedRow.eSTATE.Rewardable);
    }

    static bool IsListed(quest_data row) => row.Milestone.IsReached() && row.Ex_type != ExType_e.HighMission
        && row.Objective_type1 is QuestCategory_e.DailyMission or QuestCategory_e.WeeklyMission;

    [Bound]
    void OnClickTakeAll() => QuestHandler.RewardGetAll(m_Grid.Data.Select(row => row.Meta_id));
}
