using Ardo.Data;
using ardo_define;
using mission_meta;

namespace Ardo.Progression;

/// <summary>Stores the player's missions as the server sends them.</summary>
public static class MissionHandler
{
    static Quest QuestData => DataManager.Instance.Access<Quest>();

    /// <summary>Replaces the list of missions. Null means that the request failed, which closes the window.</summary>
    public static void SetMissionList(IEnumerable<QuestStepInfo>? missions)
    {
        if (missions is not null)
        {
            QuestData.ClearMissionInfo();
            foreach (QuestStepInfo mission in missions) Add(mission);
            QuestData.CheckMissionRewardAble();
        }
        MessageSender.Instance.MissionUpdateList(missions is not null);
    }

    public static void SetNormalRewardable(int nMetaId, int nStep)
    {
        if (QuestData.GetMissionInfo(nMetaId) is not { } mission) return;
        mission.Refresh(new()
        {
            Meta_id = nMetaId, Step = nStep, States = QuestStates_e.Rewardable, Count = mission.StateCollect[0].ObjectCount,
            Type = mission.QuestType,
        });
        QuestData.CheckMissionRewardAble();
        NormalMissionProcessor.OnRewardable(nMetaId, nStep);
        NormalMissionProcessor.OnResult();
    }

    /// <summary>Handles a taken reward; <paramref name="mission"/> is at its next step.</summary>
    public static void SetNormalRewardComplete(QuestStepInfo mission)
    {
        NormalMissionProcessor.OnRewardComplete(mission.Meta_id);
        QuestData.RemoveInfo(mission.Meta_id);
        Add(mission);
        QuestData.CheckMissionRewardAble();
        NormalMissionProcessor.OnResult();
    }

    /// <summary>Stores an achievement or a mission. Steps of missions that aren't in the table are ignored.</summary>
    static void Add(QuestStepInfo mission)
    {
        if (mission.Type != QuestType_e.Mission) QuestData.AddMissionInfo(mission, 0, 0);
        else if (MetaTable.Instance.Get<mission_data>(mission.Meta_id) is { } row && row.Steps?.ElementAtOrDefault(mission.Step) is { } step)
            QuestData.AddMissionInfo(mission, (QuestCategory_e)row.Condition_type, step.Condition_count);
    }
}
