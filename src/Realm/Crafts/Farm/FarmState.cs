namespace Ardo.Realm.Crafts;

/// <summary>A character's own beds. Everybody stands before the same ones and sees what he has sown himself.</summary>
[StoredAs("Garden")]
public sealed class FarmState
{
    /// <summary>What grows in each bed, counted from the first one.</summary>
    public Dictionary<int, MakingOrder> Crops { get; set; } = [];

    /// <summary>Beds that it has bought, beside the free ones.</summary>
    public List<int> Bought { get; set; } = [];

    /// <summary>It has got its first seeds.</summary>
    public bool Begun { get; set; }
}
