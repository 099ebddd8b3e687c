namespace Ardo.Realm.Commerce.Auction;

/// <summary>What plain things have gone for lately, by their kind. Each seller's last trade counts: several of one person are no market.</summary>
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
