using ardo_define;
using ardo_msg_quest;

namespace Ardo.Data;

public sealed partial class Quest
{
    /// <summary>A normal quest, unlike missions and guild quests.</summary>
    public sealed class QuestElement : Element
    {
        double m_End;

        public QuestElement(eDATA eData, QuestInfo info, int nZoneMetaId, IEnumerable<StateInfo> states)
            : base(eData, info.QuestId, nZoneMetaId, info.Type, states) => Refresh(info, nContributor: 0, bCollectNotice: false);

        /// <summary>The <see cref="Clock.WallTime"/> at which the quest's time limit ends; 0 if there is none.</summary>
        public float RemainTime => (float)m_End;

        /// <summary>Whether the latest progress was made by another player.</summary>
        public bool ShowAllianceUI { get; private set; }

        /// <summary>Whether all objectives are complete.</summary>
        public bool IsComplete { get; private set; }

        /// <summary>
        /// The time limit in milliseconds from the quest's start; 0 for none. Also 0 for the objectives Protect and Survival, since the server starts their
        /// time limit later.
        /// </summary>
        int TimeLimit => MetaData is { Objective_type1: not (ardo_define.QuestCategory_e.Protect or ardo_define.QuestCategory_e.Survival) } row
            ? row.Time_limit : 0;

        public float CalcRemainTime() => (float)Math.Max(0, m_End - Clock.WallTime);

        /// <summary>Updates the quest with the server's data. nContributor is the unit that made the progress; 0 for none.</summary>
        public void Refresh(QuestInfo info, int nContributor, bool bCollectNotice)
        {
            // Progress from before the quest's start isn't reported to the player.
            bool tells = StartQuest && MetaData?.Type.IsTold == true;
            for (int i = 0; i < info.Objectives?.Count; i++)
            {
                StateCount state = info.Objectives[i];
                SetStateCount(i, state.Type2, state.Id, state.Count, tells, bCollectNotice);
                if (state.Type2 != 0)
                    IsComplete = (i == 0 || IsComplete) && state.Type2 != ardo_define.QuestCategory_e.Impossible && state.Count >= state.Max_count;
            }
            int left = info.RemainderTime >= 1 ? info.RemainderTime : TimeLimit;
            m_End = left >= 1 ? Clock.WallTime + (left * 0.001) : 0;
            ShowAllianceUI = nContributor != 0 && DataManager.Instance.Player is { } player && player.InstantID != nContributor;
        }

        /// <summary>Restarts the time limit.</summary>
        public void RefreshRemainderTime()
        {
            if (TimeLimit > 0) m_End = Clock.WallTime + (TimeLimit * 0.001);
        }
    }

    /// <summary>A mission or guild quest, which has a single counter and several steps.</summary>
    public sealed class StepQuestElement : Element
    {
        public StepQuestElement(eDATA eData, QuestStepInfo info, StateInfo state)
            : base(eData, info.Meta_id, 0, info.Type, [state]) => Refresh(info);

        public int Step { get; private set; }

        public QuestStates_e StateType { get; private set; }

        public void Refresh(QuestStepInfo info)
        {
            (Step, StateType) = (info.Step, info.States);
            SetStateCount(0, info.Count);
        }
    }
}
