namespace Ardo.Realm.Items;

/// <summary>The items registered in a character's collection book.</summary>
[StoredAs("Collected")]
public sealed class CollectionBookState
{
    public HashSet<int> Items { get; set; } = [];

    /// <summary>IDs of the sets whose reward has been claimed.</summary>
    public HashSet<int> Rewarded { get; set; } = [];
}
