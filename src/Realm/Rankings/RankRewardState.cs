namespace Ardo.Realm.Rankings;

/// <summary>How many of the rewards on each board a character has taken.</summary>
[StoredAs("RankSteps")]
public sealed class RankRewardState
{
    public Dictionary<string, int> Taken { get; set; } = [];
}
