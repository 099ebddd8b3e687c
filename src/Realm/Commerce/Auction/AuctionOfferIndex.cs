using ardo_msg_auction;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>An index of all open offers by item type.</summary>
sealed class AuctionOfferIndex
{
    readonly Dictionary<long, AuctionOffer> m_all = [];
    readonly Dictionary<int, Dictionary<long, AuctionOffer>> m_kinds = [];

    /// <summary>The item types on offer; 0 stands for currencies.</summary>
    public IEnumerable<int> Kinds => m_kinds.Keys;

    public IEnumerable<AuctionOffer> All => m_all.Values;

    public AuctionOffer? Find(long id) => m_all.GetValueOrDefault(id);

    public IEnumerable<AuctionOffer> Of(int kind, DateTime now) => m_kinds.GetValueOrDefault(kind)?.Values.Where(auctionOffer => auctionOffer.Ends > now) ?? [];

    /// <summary>Adds or replaces an offer; removes it if it is null or no longer for sale. Returns the previous version.</summary>
    public AuctionOffer? Set(long id, AuctionOffer? auctionOffer)
    {
        if (m_all.Remove(id, out AuctionOffer? before))
            m_kinds[before.Kind].Remove(id);
        if (auctionOffer is { State: SellingState_e.Selling })
        {
            m_all.Add(id, auctionOffer);
            if (!m_kinds.TryGetValue(auctionOffer.Kind, out Dictionary<long, AuctionOffer>? like))
                m_kinds[auctionOffer.Kind] = like = [];
            like.Add(id, auctionOffer);
        }
        return before;
    }
}
