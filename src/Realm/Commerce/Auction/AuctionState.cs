namespace Ardo.Realm.Commerce.Auction;

/// <summary>What a character has in the auction house, and what the townspeople have.</summary>
[StoredAs("AuctionStall")]
public sealed class AuctionState
{
    public List<AuctionOffer> Sales { get; set; } = [];

    public List<AuctionPurchase> Purchases { get; set; } = [];

    /// <summary>Places for more offers that were paid for.</summary>
    public int MoreThings { get; set; }

    public int MoreMoney { get; set; }

    /// <summary>When the townspeople bring something new.</summary>
    [PastDate(Hours = 6)]
    public DateTime Restock { get; set; }

    /// <summary>Puts a sale in the place of what it was; null takes it away.</summary>
    public void Replace(long id, AuctionOffer? auctionOffer)
    {
        int place = Sales.FindIndex(known => known.Id == id);
        if (place >= 0)
            Sales.RemoveAt(place);
        if (auctionOffer is not null)
            Sales.Insert(place < 0 ? Sales.Count : place, auctionOffer);
    }
}
