using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Data;

public sealed partial class Quest
{
    /// <summary>A quest in the player's quest list.</summary>
    public abstract class Element
    {
        const int WAVE_COMES = 21852;

        readonly StateInfo[] m_arrState;

        protected Element(eDATA eData, int nMetaId, int nZoneMetaId, QuestType_e eQuestType, IEnumerable<StateInfo> states)
        {
            (DataType, MetaId, ZoneMetaId, QuestType, m_arrState) = (eData, nMetaId, nZoneMetaId, eQuestType, [.. states]);
            foreach (StateInfo state in m_arrState) state.UpdateStateInfo += () => UpdateQuestElement?.Invoke();
        }

        /// <summary>Raised when the progress of an objective has been set.</summary>
        public event Action? UpdateQuestElement;

        public event Action? RemoveQuestElement;

        /// <summary>Raised when an outbreak quest is complete. It stays in the list, while most other quests are removed.</summary>
        public event Action? CompleteQuestElement;

        public eDATA DataType { get; }

        public int MetaId { get; }

        public int ZoneMetaId { get; }

        public QuestType_e QuestType { get; }

        public quest_data? MetaData => MetaTable.Instance.Get<quest_data>(MetaId);

        public IReadOnlyList<StateInfo> StateCollect => m_arrState;

        public IReadOnlyList<QuestGuideElement> GuideCollect { get; private set; } = [];

        public bool StartQuest { get; set; }

        /// <summary>Whether the quest has failed. The player can try it again.</summary>
        public bool Fail { get; set; }

        public bool WaitLevelUp { get; set; }

        public bool IsAbleQuest => !Fail && !WaitLevelUp;

        /// <summary>The server time in ticks at which the quest is cancelled because the player has left its area; 0 for none.</summary>
        public long CancelTimer { get; set; }

        /// <summary>Whether a hunt at a place has begun, because the player has arrived there.</summary>
        public bool IsHunting { get; set; }

        public void SetQuestGuide(IEnumerable<QuestGuideElement>? guides) => GuideCollect = [.. guides ?? []];

        /// <summary>
        /// Returns an objective. Objectives of the categories Collect and HuntGroup are found by their index, all others by category and target.
        /// </summary>
        public StateInfo? GetStateInfo(int nIndex, QuestCategory_e eCategory, int nObjectMetaId) =>
            eCategory is QuestCategory_e.Collect or QuestCategory_e.HuntGroup
            ? m_arrState.ElementAtOrDefault(nIndex)
            : Array.Find(m_arrState, state => state.Category == eCategory && state.ObjectMetaId == nObjectMetaId);

        public void SetStateCount(int nIndex, int nCount) => m_arrState.ElementAtOrDefault(nIndex)?.SetCount(nCount);

        /// <summary>Sets an objective's progress. With bCheckCount the player gets a message if the progress has changed.</summary>
        public void SetStateCount(
            int nIndex, QuestCategory_e eCategory, int nObjectMetaId, int nCount, bool bCheckCount, bool bCollectNotice)
        {
            if (GetStateInfo(nIndex, eCategory, nObjectMetaId) is not { } state) return;
            if (bCheckCount && nCount != state.Count) Tell(state, nCount, bCollectNotice);
            state.SetCount(nCount);
        }

        public void Remove() => RemoveQuestElement?.Invoke();

        public void Complete() => CompleteQuestElement?.Invoke();

        public void Release()
        {
            foreach (StateInfo state in m_arrState) state.Release();
            (UpdateQuestElement, RemoveQuestElement, CompleteQuestElement) = (null, null, null);
        }

        static void Tell(StateInfo state, int count, bool collected)
        {
            if (state.Category == QuestCategory_e.Collect && collected)
                MessageSender.Instance.GameNoticeMessageQuest($"{state.Desc} ({count}/{state.ObjectCount})");
            else if (count == state.ObjectCount) return;
            else if (state.Category == QuestCategory_e.Protect) DataManager.Instance.Access<Quest>().ProtectedHit?.Invoke();
            else if (state.Category is QuestCategory_e.Survival or QuestCategory_e.MoveAndHunt) Warn(WAVE_COMES);
        }

        static void Warn(int text) =>
            InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Warning, Notice1 = LocalizeText.Translation(text) });
    }
}
