namespace Ardo.Realm.Fishing;

/// <summary>A character's fishing bait and tutorial progress.</summary>
[StoredAs("Tackle")]
public sealed class FishingState
{
    /// <summary>The item id of the selected bait; 0 for none.</summary>
    public int Bait { get; set; }

    /// <summary>Whether the character has caught the first fish of the tutorial.</summary>
    public bool Learned { get; set; }
}
