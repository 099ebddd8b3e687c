namespace Ardo.Realm.Commerce.Auction;

/// <summary>The offers and purchases of a character. The NPCs' offers are stored in the same way.</summary>
[StoredAs("AuctionStall")]
public sealed class AuctionState
{
    public List<AuctionOffer> Sales { get; set; } = [];

    public List<AuctionPurchase> Purchases { get; set; } = [];

    /// <summary>Additional slots for item offers that the character has bought.</summary>
    public int MoreThings { get; set; }

    public int MoreMoney { get; set; }

    /// <summary>When the NPCs add new offers.</summary>
    [PastDate(Hours = 6)]
    public DateTime Restock { get; set; }

    /// <summary>Replaces an offer and keeps its position in the list; null removes it.</summary>
    public void Replace(long id, AuctionOffer? auctionOffer)
    {
        int place = Sales.FindIndex(known => known.Id == id);
        if (place >= 0)
            Sales.RemoveAt(place);
        if (auctionOffer is not null)
            Sales.Insert(place < 0 ? Sales.Count : place, auctionOffer);
    }
}
