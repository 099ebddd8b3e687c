namespace Ardo.Realm.Crafts;

/// <summary>A character's crops. All characters use the same plots in town, but each sees only its own crops.</summary>
[StoredAs("Garden")]
public sealed class FarmState
{
    /// <summary>Crops by the index of their plot.</summary>
    public Dictionary<int, MakingOrder> Crops { get; set; } = [];

    /// <summary>Plots that the character has bought in addition to the free ones.</summary>
    public List<int> Bought { get; set; } = [];

    /// <summary>Whether the character has received its first seeds.</summary>
    public bool Begun { get; set; }
}
