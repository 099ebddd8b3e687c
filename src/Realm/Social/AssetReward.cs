namespace Ardo.Realm.Social;

/// <summary>Something in a letter that is no item.</summary>
public sealed record AssetReward(RewardType_e Type, int Value);
