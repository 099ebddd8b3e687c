namespace Ardo.Realm.Social;

/// <summary>A part of a reward that isn't an item, such as currency or experience.</summary>
public sealed record AssetReward(RewardType_e Type, int Value);
