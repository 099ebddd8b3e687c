using ardo_define;

namespace Ardo.Ui;

/// <summary>The contents of boxes that the player has opened.</summary>
/// <param name="Assets">Currencies, which are shown first.</param>
/// <param name="nRemain">The number of boxes that are left.</param>
/// <param name="OneMore">Opens the same number of boxes again.</param>
public sealed record BoxRewardsParam(IReadOnlyList<RewardInfo>? Assets, IReadOnlyList<ItemInfo>? Items, int nRemain, Action OneMore);
