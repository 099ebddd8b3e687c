using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using mission_meta;

namespace Ardo.Progression;

/// <summary>All missions that still have a step to do.</summary>
public sealed class MissionNormalPage : Component
{
    public RowPool<Quest.StepQuestElement> m_Grid = null!;

    public void Set()
    {
        DataManager.Instance.Access<Quest>().GetTryMissionListByType(QuestType_e.Mission, out List<Quest.StepQuestElement> missions);
        m_Grid.Fill(missions.Where(mission => GetStep(mission) is not null).OrderBy(mission => mission.MetaId));
    }

    /// <summary>The step to do, which is the next one once this one is done; none after the last.</summary>
    public static step? GetStep(Quest.StepQuestElement mission) => MetaTable.Instance.Get<mission_data>(mission.MetaId)?.Steps?
        .ElementAtOrDefault(mission.StateType == QuestStates_e.Complete ? mission.Step + 1 : mission.Step);
}
