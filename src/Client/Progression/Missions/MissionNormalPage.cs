using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using mission_meta;

namespace Ardo.Progression;

/// <summary>Lists all missions that aren't completed.</summary>
public sealed class MissionNormalPage : Component
{
    public RowPool<Quest.StepQuestElement> m_Grid = null!;

    public void Set()
    {
        DataManager.Instance.Access<Quest>().GetTryMissionListByType(QuestType_e.Mission, out List<Quest.StepQuestElement> missions);
        m_Grid.Fill(missions.Where(mission => GetStep(mission) is not null).OrderBy(mission => mission.MetaId));
    }

    /// <summary>Scrolls to the first reward that can be taken, or to the start if there is none.</summary>
    public void ScrollToReward()
    {
        m_Grid.ScrollToStart();
        m_Grid.ScrollTo(Math.Max(0, m_Grid.Data.ToList().FindIndex(mission => mission.StateType == QuestStates_e.Rewardable)));
    }

    /// <summary>Returns the mission's current step or, if that one is completed, the next one. Null after the last step.</summary>
    public static step? GetStep(Quest.StepQuestElement mission) => MetaTable.Instance.Get<mission_data>(mission.MetaId)?.Steps?
        .ElementAtOrDefault(mission.StateType == QuestStates_e.Complete ? mission.Step + 1 : mission.Step);
}
