/*
 * Mirrors the server's missions in the shared Quest data: a whole list replaces what is stored,
 * while single updates change one entry by its meta id. Paths that change data end with
 * CheckMissionRewardAble, once their changes are in place.
 */
using ardo_define;
using Ardo.Data;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Keeps the player's missions as the server tells them.</summary>
public static class MissionHandler
{
    static Quest QuestData => DataManager.Instance.Access<Quest>();

    public static void SetMissionList(IEnumerable<QuestStepInfo>? missions)
    {
        QuestData.ClearMissionInfo();
        foreach (QuestStepInfo mission in missions ?? []) Add(mission);
        QuestData.CheckMissionRewardAble();
    }

    public static void SetNormalRewardable(int nMetaId, int nStep)
    {
        if (QuestData.GetMissionInfo(nMetaId) is not { } mission) return;
        // Count and type are carried over from the stored mission, so only step and state get new
        // values; StateCollect needs at least one element here.
        mission.Refresh(new()
        {
            Meta_id = nMetaId, Step = nStep, States = QuestStates_e.Rewardable, Count = mission.StateCollect[0].ObjectCount,
            Type = mission.QuestType,
        });
        QuestData.CheckMissionRewardAble();
    }

    /// <summary>The reward is taken, and the mission's next step has begun.</summary>
    public static void SetNormalRewardComplete(QuestStepInfo mission)
    {
        QuestData.RemoveInfo(mission.Meta_id);
        Add(mission);
        QuestData.CheckMissionRewardAble();
    }

    static void Add(QuestStepInfo mission)
    {
        // A mission without a quest_data row isn't stored; after a reward, its old entry is
        // already gone by then.
        if (MetaTable.Instance.Get<quest_data>(mission.Meta_id) is { } row)
            QuestData.AddMissionInfo(mission, row.Objective_type1, row.Objective_count1);
    }
}
