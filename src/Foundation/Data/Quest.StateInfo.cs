using ardo_define;
using quest_meta;

namespace Ardo.Data;

public sealed partial class Quest
{
    /// <summary>One thing to do for a quest, and how much of it is done.</summary>
    public sealed class StateInfo(
        QuestCategory_e eCategory, int nObjectMetaId, int nObjectCount, string strDesc = "", List<QuestObjective>? collectTargetList = null)
    {
        public event Action? UpdateStateInfo;

        public QuestCategory_e Category => eCategory;

        /// <summary>The unit, item or place that it is about.</summary>
        public int ObjectMetaId => nObjectMetaId;

        public int ObjectCount => nObjectCount;

        public string Desc => strDesc;

        public IReadOnlyList<QuestObjective> CollectTargetList { get; } = collectTargetList ?? [];

        public int Count { get; private set; }

        /// <summary>The unit that the guides point at now.</summary>
        public int TargetUnitMetaId { get; set; }

        /// <summary>Units that have counted for it, where each of them counts once.</summary>
        public HashSet<int> Touched { get; } = [];

        public void SetCount(int nCount)
        {
            Count = nCount;
            UpdateStateInfo?.Invoke();
        }

        public void Release() => UpdateStateInfo = null;
    }

    /// <summary>Where a quest leads: a unit, or only a place. W is the place's radius.</summary>
    public readonly record struct QuestGuideElement(int TargetID, Vector4 GuidePosition);

    /// <summary>Which list a quest belongs to.</summary>
    public enum eDATA
    {
        None,
        Quest,
        Mission,
        GuildQuest,
    }
}
