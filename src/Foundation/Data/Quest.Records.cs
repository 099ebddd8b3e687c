using ardo_define;
using reputation_meta;

namespace Ardo.Data;

public sealed partial class Quest
{
    /// <summary>A quest that the player can accept. Guide is the position where the quest starts; its W is the radius of the area.</summary>
    public readonly record struct ProvideInfo(int MetaId, int ZoneMetaID, QuestType_e eQuestType, Vector4 Guide);

    /// <summary>A completed quest, and how often it has been repeated.</summary>
    public readonly record struct CompleteInfo(int MetaId, QuestType_e QuestType, int RepeatCount);

    /// <summary>A quest reward that the player can claim.</summary>
    public readonly record struct RewardInfo(
        int MetaId, QuestType_e eQuestType, bool bSuccess, RewardGroup? RewardGroup, RewardGroup? AddRewardGroup, bool bShowResult,
        int nWarpCondition, bool bShowDialog)
    {
        /// <summary>Whether the cut-scene before the reward must be skipped, for example because it has been shown already.</summary>
        public bool bShowPreCutScene { get; init; }
    }

    /// <summary>The player's reputation in a zone.</summary>
    public sealed class ReputationData(int nMetaId)
    {
        public event Action? OnUpdate;

        public int ReputationMetaId { get; private set; } = nMetaId;

        public int ReputeValue { get; private set; }

        public int ReputeStep { get; private set; }

        public int ZoneMetaId { get; private set; }

        public reputation_data? MetaData => MetaTable.Instance.Get<reputation_data>(ReputationMetaId);

        public void SetData(ReputationInfo info)
        {
            (ReputationMetaId, ReputeValue, ReputeStep, ZoneMetaId) =
                (info.Reputation_meta_id, info.Repute_value, info.Repute_step, info.Zone_meta_id);
            OnUpdate?.Invoke();
        }

        public void ClearData()
        {
            (ReputeValue, ReputeStep) = (0, 0);
            Remove();
        }

        public void Remove() => OnUpdate = null;
    }
}
