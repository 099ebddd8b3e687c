namespace Ardo.Realm.Rankings;

/// <summary>How many progress rewards a character has taken, by the key of the ranking.</summary>
[StoredAs("RankSteps")]
public sealed class RankRewardState
{
    public Dictionary<string, int> Taken { get; set; } = [];
}
