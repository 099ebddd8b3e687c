/*
 * Lists gallery samples for the mission window, its reward pop-up and the reputation windows. Each
 * helper first writes made-up progress into the mission and quest handlers and then opens its
 * window, which thus finds the data ready. Mission builds one entry for the mission list, while
 * Run registers one running quest with its objective and serves both the mission tabs and the
 * achievements of the reputation window.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.Progression;
using Ardo.Quests;

namespace Ardo.Gallery;

/// <summary>Missions, and the player's reputation in the towns.</summary>
static class MissionSamples
{
    const int DAILY_GROUP = 11, WEEKLY_GROUP = 12, LANTERNHILL = 1;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Mission", (ui, _) => ShowMissions(ui, CombineMissionUI.eTAB.Mission)),
        ("Mission.Done", (ui, _) =>
        {
            ShowMissions(ui, CombineMissionUI.eTAB.Mission);
            // Replaces the six missions from ShowMissions with none, while the window is already
            // open.
            MissionHandler.SetMissionList([]);
        }),
        ("Mission.Today", (ui, _) => ShowMissions(ui, CombineMissionUI.eTAB.Daily)),
        ("Mission.Week", (ui, _) => ShowMissions(ui, CombineMissionUI.eTAB.Weekly)),
        ("Mission.High", (ui, _) => ShowMissions(ui, CombineMissionUI.eTAB.HighMission)),
        ("MissionReward", (ui, _) =>
        {
            // The mission list is set first, and it contains 1701, the mission this pop-up is
            // opened for.
            SetMissions();
            ui.Open<MissionRewardUI, MissionRewardUI.MissionRewardParam>(eUI_TYPE.MissionReward, new(1701, StatType_e.AttackPower_Base, 2));
        }),
        ("Reputation", (ui, _) => ShowReputation(ui)),
        ("Reputation.Benefit", (ui, _) =>
        {
            ShowReputation(ui);
            ui.Open<ReputationBenefitInfoUI, ReputationBenefitInfoUI.BenefitParam>(eUI_TYPE.ReputationBenefit, new(LANTERNHILL, 1));
        }),
    ];

    static void ShowMissions(UIManager ui, CombineMissionUI.eTAB tab)
    {
        SetMissions();
        Run(1752, QuestType_e.TermMission, 1);
        Run(1753, QuestType_e.TermMission, 1);
        Run(1754, QuestType_e.TermMission, 0);
        Run(1762, QuestType_e.TermMission, 6);
        Run(1763, QuestType_e.TermMission, 6);
        Run(1772, QuestType_e.TermMission, 1);
        Run(1773, QuestType_e.TermMission, 1);
        Quest quests = DataManager.Instance.Access<Quest>();
        // Marks the quest as rewarded and passes false for both display flags, so that no result
        // or dialog is asked for on top of the window being shown.
        quests.SetReward(1751, QuestType_e.TermMission, bSuccess: true, null, null, bShowResult: false, 0, bShowDialog: false);
        quests.SetCompleteQuest(1761, QuestType_e.TermMission, 1);
        // Opening and messages stay together in one callback, in this order: the group updates are
        // sent once the window exists to take them.
        NetworkManager.Instance!.Unawaited(() =>
        {
            ui.Open<CombineMissionUI, CombineMissionUI.CombineMissionParam>(eUI_TYPE.Mission, new(tab));
            MessageSender.Instance.QuestUpdatePeriodGroup(QuestType_e.TermMission, QuestTermType_e.Daily, DAILY_GROUP, 0, false);
            MessageSender.Instance.QuestUpdatePeriodGroup(QuestType_e.TermMission, QuestTermType_e.Weekly, WEEKLY_GROUP, 0, false);
        });
    }

    /// <summary>
    /// Sets the whole list at once. It mixes missions in progress with one complete and one
    /// rewardable, so the window has to show each of these states.
    /// </summary>
    static void SetMissions() => MissionHandler.SetMissionList(
    [
        Mission(1701, 1, 340), Mission(1702, 0, 3), Mission(1703, 2, 140), Mission(1704, 0, 5, QuestStates_e.Complete),
        Mission(1705, 2, 20), Mission(1706, 1, 10, QuestStates_e.Rewardable),
    ]);

    static QuestStepInfo Mission(int id, int step, int count, QuestStates_e state = QuestStates_e.Progress) =>
        new() { Meta_id = id, Step = step, Count = count, States = state, Type = QuestType_e.Mission };

    /// <summary>
    /// The objective's type comes from the quest's own table row, so the id must exist there. The
    /// maximum is always 100: a count of 6 stands for 6 of 100, and 0 for a quest that has only
    /// begun.
    /// </summary>
    internal static void Run(int quest, QuestType_e type, int count) => QuestManager.Instance.GetQuestHandler.SetQuestInfo(
        new()
        {
            QuestId = quest, Type = type,
            Objectives = [new() { Count = count, Max_count = 100, Type2 = MetaTable.Instance.Get<quest_meta.quest_data>(quest)!.Objective_type1 }],
        },
        bWaitLevelUp: false);

    /// <summary>
    /// Writes the town's standing, a finished main quest and achievements in three conditions: 1804
    /// rewarded, 1801 completed, 1802 and 1806 running. All of it precedes the opening of the
    /// window.
    /// </summary>
    static void ShowReputation(UIManager ui)
    {
        Quest quests = DataManager.Instance.Access<Quest>();
        quests.AddReputationInfo(new() { Reputation_meta_id = LANTERNHILL, Repute_value = 140, Repute_step = 1, Zone_meta_id = 21401001 }, bUpdate: false);
        quests.SetCompleteQuest(1001, QuestType_e.Main, 1);
        quests.SetReward(1804, QuestType_e.Achievement, bSuccess: true, null, null, bShowResult: false, 0, bShowDialog: false);
        quests.SetCompleteQuest(1801, QuestType_e.Achievement, 1);
        Run(1802, QuestType_e.Achievement, 4);
        Run(1806, QuestType_e.Achievement, 7);
        ui.Open<ReputationUI, UIEmptyParam>(eUI_TYPE.Reputation, default);
    }
}
