using ardo_define;

namespace Ardo.Quests;

/// <summary>What the window of a quest's reward opens with.</summary>
public sealed record QuestRewardParam(int MetaId, RewardGroup? Reward, bool IsSuccess);
