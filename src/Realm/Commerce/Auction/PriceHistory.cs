namespace Ardo.Realm.Commerce.Auction;

/// <summary>The latest prices of unimproved items by type. Only the last sale of each seller counts, so that nobody can set the price alone.</summary>
[StoredAs("PaidPrices")]
public sealed class PriceHistory
{
    const int Most = 9;

    public Dictionary<int, List<PaidPrice>> Kinds { get; set; } = [];

    public void Note(int kind, PaidPrice paid)
    {
        if (!Kinds.TryGetValue(kind, out List<PaidPrice>? known))
            Kinds[kind] = known = [];
        known.RemoveAll(other => other.Seller == paid.Seller);
        known.Add(paid);
        if (known.Count > Most)
            known.RemoveAt(0);
    }
}
