namespace Ardo.Realm.Progression;

/// <summary>A character's reputation points, by the row IDs of the towns.</summary>
[StoredAs("OwnReputation")]
public sealed class ReputationState
{
    public Dictionary<int, int> Points { get; set; } = [];
}
