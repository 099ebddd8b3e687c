using ardo_define;
using reputation_meta;

namespace Ardo.Data;

public sealed partial class Quest
{
    /// <summary>A quest that somebody offers. W is the radius of the place.</summary>
    public readonly record struct ProvideInfo(int MetaId, int ZoneMetaID, QuestType_e eQuestType, Vector4 Guide);

    /// <summary>A quest that was done, and how often.</summary>
    public readonly record struct CompleteInfo(int MetaId, QuestType_e QuestType, int RepeatCount);

    /// <summary>A reward that waits for the player.</summary>
    public readonly record struct RewardInfo(
        int MetaId, QuestType_e eQuestType, bool bSuccess, RewardGroup? RewardGroup, RewardGroup? AddRewardGroup, bool bShowResult,
        int nWarpCondition, bool bShowDialog)
    {
        /// <summary>The scene before the reward was shown, or is not to be.</summary>
        public bool bShowPreCutScene { get; init; }
    }

    /// <summary>How the people of a place think of the player.</summary>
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
