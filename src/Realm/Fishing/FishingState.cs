namespace Ardo.Realm.Fishing;

/// <summary>What a character fishes with.</summary>
[StoredAs("Tackle")]
public sealed class FishingState
{
    /// <summary>The kind of bait that is on the hook; 0 for none.</summary>
    public int Bait { get; set; }

    /// <summary>He has pulled after somebody had told him when.</summary>
    public bool Learned { get; set; }
}
