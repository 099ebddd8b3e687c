namespace Ardo.Realm.Commerce;

/// <summary>What a character has taken out of its funds, by row.</summary>
[StoredAs("FundRewards")]
public sealed class GrowthFundState
{
    public HashSet<int> Taken { get; set; } = [];
}
