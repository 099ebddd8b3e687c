namespace Ardo.Realm.Progression;

/// <summary>What the towns think of a character: its points, by the rows of the towns.</summary>
[StoredAs("OwnReputation")]
public sealed class ReputationState
{
    public Dictionary<int, int> Points { get; set; } = [];
}
