namespace Ardo.Realm.Crafts;

/// <summary>What a character's collection book holds.</summary>
public sealed class Collected
{
    public HashSet<int> Items { get; set; } = [];

    /// <summary>Sets whose reward was taken.</summary>
    public HashSet<int> Rewarded { get; set; } = [];
}
