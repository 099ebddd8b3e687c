using ardo_msg_auction;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>All open offers by what they offer, to be looked through quickly.</summary>
sealed class SaleBook
{
    readonly Dictionary<long, Sale> m_all = [];
    readonly Dictionary<int, Dictionary<long, Sale>> m_kinds = [];

    /// <summary>The rows of the things that are on offer; 0 among them stands for money.</summary>
    public IEnumerable<int> Kinds => m_kinds.Keys;

    public IEnumerable<Sale> All => m_all.Values;

    public Sale? Find(long id) => m_all.GetValueOrDefault(id);

    public IEnumerable<Sale> Of(int kind, DateTime now) => m_kinds.GetValueOrDefault(kind)?.Values.Where(sale => sale.Ends > now) ?? [];

    /// <summary>Takes an offer in, or out when nobody can buy it any more; gives back what was known of it.</summary>
    public Sale? Set(long id, Sale? sale)
    {
        if (m_all.Remove(id, out Sale? before))
            m_kinds[before.Kind].Remove(id);
        if (sale is { State: SellingState_e.Selling })
        {
            m_all.Add(id, sale);
            if (!m_kinds.TryGetValue(sale.Kind, out Dictionary<long, Sale>? like))
                m_kinds[sale.Kind] = like = [];
            like.Add(id, sale);
        }
        return before;
    }
}
