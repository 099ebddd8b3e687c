/*
 * Shows the quests of the group that is stored for the current tab's period. CombineMissionUI
 * calls OpenQuest when a tab is shown and passes group messages on to SetGroup, and both end in
 * ShowQuests. OpenQuest requests fresh data but draws at once from what is known, so the list may
 * be filled in only when SetGroup is called.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using questgroup_meta;
using quest_meta;

namespace Ardo.Progression;

/// <summary>Lists the daily or weekly missions in the order of the current mission group.</summary>
public sealed class PeriodQuestPage : Component
{
    const int TODAY = 85506, THIS_WEEK = 85507, HIGH = 82730, TOO_HIGH = 82732, NOTHING_TO_TAKE = 85521;

    public Label m_lbDescription = null!;
    public RowPool<quest_data> m_Grid = null!;
    public Button m_btnTakeAll = null!;

    /// <summary>Opens the shop for the currency that high missions give.</summary>
    public Button m_btnShop = null!;

    /// <summary>
    /// The last known group of each period. Weekly and high missions share the weekly entry, and
    /// IsListed separates them.
    /// </summary>
    readonly Dictionary<QuestTermType_e, int> m_groups = [];
    CombineMissionUI.eTAB m_eTab;

    /// <summary>The period of the missions; high missions are weekly.</summary>
    QuestTermType_e Term => m_eTab == CombineMissionUI.eTAB.Daily ? QuestTermType_e.Daily : QuestTermType_e.Weekly;

    public void OpenQuest(CombineMissionUI.eTAB eTab)
    {
        // Must be set before ShowQuests, because Term and IsListed both depend on it.
        m_eTab = eTab;
        m_lbDescription.Text = LocalizeText.Translation(eTab switch
        {
            CombineMissionUI.eTAB.Daily => TODAY,
            CombineMissionUI.eTAB.HighMission => CombineMissionUI.IsHighOpen ? HIGH : TOO_HIGH,
            _ => THIS_WEEK,
        }, CombineMissionUI.HIGH_LEVEL);
        m_btnShop.Active = eTab == CombineMissionUI.eTAB.HighMission && CombineMissionUI.IsHighOpen;
        NetworkManager.Instance?.cq_term_quest_info();
        ShowQuests();
    }

    public void SetGroup(QuestTermType_e eTerm, int nQuestGroup)
    {
        // Stored even if the other period is on screen, so that its tab can draw from it later.
        m_groups[eTerm] = nQuestGroup;
        if (eTerm == Term) ShowQuests();
    }

    public void ResetScrollPosition() => m_Grid.ScrollToStart();

    /// <summary>Updates the list. The progress may change while the page is open.</summary>
    public void ShowQuests()
    {
        // A period without a known group looks up id 0, and a missing group gives an empty list.
        // Entries whose quest isn't in the table are dropped by OfType.
        quest_data[] quests = [.. (MetaTable.Instance.Get<questgroup_data>(m_groups.GetValueOrDefault(Term))?.Quests ?? [])
            .Select(entry => MetaTable.Instance.Get<quest_data>(entry.Quest_meta_id)).OfType<quest_data>().Where(IsListed)];
        m_Grid.Fill(quests);
        // One rewardable quest among those listed is enough to clear the reason.
        m_btnTakeAll.DisabledReason = quests.Any(row => QuestProgressRow.GetState(row) == QuestProgressRow.eSTATE.Rewardable) ? ""
            : LocalizeText.Translation(NOTHING_TO_TAKE);
    }

    /// <summary>
    /// A quest must have reached its milestone, belong to this kind of tab and have one of the
    /// three mission objectives. The comparison of the two conditions keeps high missions out of
    /// the daily and weekly tabs, and other quests out of the high mission tab.
    /// </summary>
    bool IsListed(quest_data row) => row.Milestone.IsReached() && (row.Ex_type == ExType_e.HighMission) == (m_eTab == CombineMissionUI.eTAB.HighMission)
        && row.Objective_type1 is QuestCategory_e.DailyMission or QuestCategory_e.WeeklyMission or QuestCategory_e.HighWeeklyMission;

    [Bound]
    void OnClickShop() => UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_meta.store_category_e.high_mission));

    /// <summary>
    /// Passes on the ids of all listed quests, whatever their state.
    /// </summary>
    [Bound]
    void OnClickTakeAll() => QuestHandler.RewardGetAll(m_Grid.Data.Select(row => row.Meta_id));
}
