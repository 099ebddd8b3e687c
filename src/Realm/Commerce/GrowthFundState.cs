namespace Ardo.Realm.Commerce;

/// <summary>The ids of the growth fund rewards that a character has collected.</summary>
[StoredAs("FundRewards")]
public sealed class GrowthFundState
{
    public HashSet<int> Taken { get; set; } = [];
}
