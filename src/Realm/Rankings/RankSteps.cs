namespace Ardo.Realm.Rankings;

/// <summary>How many of the rewards on each board a character has taken.</summary>
public sealed class RankSteps
{
    public Dictionary<string, int> Taken { get; set; } = [];
}
