namespace Ardo.Realm.Items;

/// <summary>What a character's collection book holds.</summary>
[StoredAs("Collected")]
public sealed class CollectionBookState
{
    public HashSet<int> Items { get; set; } = [];

    /// <summary>Sets whose reward was taken.</summary>
    public HashSet<int> Rewarded { get; set; } = [];
}
