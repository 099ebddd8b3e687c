namespace Ardo.Core;

/// <summary>One line of a reward; the item is 0 for what is no item.</summary>
public readonly record struct RewardGroupItem(ardo_define.RewardType_e RewardType, int ItemMetaId, int Count);
