namespace Ardo.Realm.Commerce;

/// <summary>What a character has taken out of its funds, by row.</summary>
public sealed class FundRewards
{
    public HashSet<int> Taken { get; set; } = [];
}
