using ardo_define;
using quest_meta;

namespace Ardo.Data;

public sealed partial class Quest
{
    /// <summary>An objective of a quest and its progress.</summary>
    public sealed class StateInfo(
        QuestCategory_e eCategory, int nObjectMetaId, int nObjectCount, string strDesc = "", List<QuestObjective>? collectTargetList = null)
    {
        public event Action? UpdateStateInfo;

        public QuestCategory_e Category => eCategory;

        /// <summary>Table id of the unit, item or place that the objective is about.</summary>
        public int ObjectMetaId => nObjectMetaId;

        public int ObjectCount => nObjectCount;

        public string Desc => strDesc;

        public IReadOnlyList<QuestObjective> CollectTargetList { get; } = collectTargetList ?? [];

        public int Count { get; private set; }

        /// <summary>Table id of the unit to which the quest guide points now.</summary>
        public int TargetUnitMetaId { get; set; }

        /// <summary>Instance ids of the units that have already counted, for objectives that count each unit only once.</summary>
        public HashSet<int> Touched { get; } = [];

        public void SetCount(int nCount)
        {
            Count = nCount;
            UpdateStateInfo?.Invoke();
        }

        public void Release() => UpdateStateInfo = null;
    }

    /// <summary>A target of the quest guide: a unit, or only a position. W is the radius of the area.</summary>
    public readonly record struct QuestGuideElement(int TargetID, Vector4 GuidePosition);

    /// <summary>The list to which a quest belongs.</summary>
    public enum eDATA
    {
        None,
        Quest,
        Mission,
        GuildQuest,
    }
}
