namespace Ardo.Realm.Commerce.Auction;

/// <summary>What the townspeople still need of a player.</summary>
public sealed class TownNeeds
{
    /// <summary>Until then they have enough of his things.</summary>
    [Past]
    public DateTime From { get; set; }
}
