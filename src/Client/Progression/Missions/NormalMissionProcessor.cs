using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using mission_meta;

namespace Ardo.Progression;

/// <summary>Notices and requests for the progress of missions.</summary>
public static class NormalMissionProcessor
{
    /// <summary>Announces a completed step.</summary>
    public static void OnRewardable(int nMetaId, int nStep)
    {
        if (MetaTable.Instance.Get<mission_data>(nMetaId)?.Steps?.ElementAtOrDefault(nStep) is not { } step) return;
        // The open mission window shows the step itself. A notice would appear only after the window closes, when the reward may have been taken.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Mission) == true) return;
        Quests.PeriodQuestProcessor.TellDone(step.Step_name, QuestType_e.Mission, eUI_TYPE.Mission,
            string.Format(step.Step_condition_string, step.Condition_count));
    }

    public static void OnRewardGet(int nMetaId) => NetworkManager.Instance?.cq_mission_reward(nMetaId);

    /// <summary>Shows the reward of a step. Called before the mission changes to its next step.</summary>
    public static void OnRewardComplete(int nMetaId)
    {
        if (DataManager.Instance.Access<Quest>().GetMissionInfo(nMetaId) is not { StateType: QuestStates_e.Rewardable } mission) return;
        if (MetaTable.Instance.Get<mission_data>(nMetaId) is not { } row || row.Steps?.ElementAtOrDefault(mission.Step) is not { } step) return;
        UIManager.Instance?.Open<MissionRewardUI, MissionRewardUI.MissionRewardParam>(
            eUI_TYPE.MissionReward, new(nMetaId, (StatType_e)row.Reward_status_type, step.Reward_status_value));
    }

    public static void OnResult() => UIManager.Instance?.Refresh(eUI_TYPE.Mission);
}
