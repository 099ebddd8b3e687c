using ardo_define;

namespace Ardo.Ui;

/// <summary>What lay in boxes of the bag.</summary>
/// <param name="Assets">Money and the like, which is shown first.</param>
/// <param name="nRemain">Boxes that are left.</param>
/// <param name="OneMore">Opens as many again.</param>
public sealed record BoxRewardsParam(IReadOnlyList<RewardInfo>? Assets, IReadOnlyList<ItemInfo>? Items, int nRemain, Action OneMore);
