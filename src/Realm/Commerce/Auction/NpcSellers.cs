/*
 * Checks on each server tick whether the realm account's stored restock time has come, and if so
 * sets the next one six hours ahead. A restock drops expired offers, then tops up item offers and
 * diamond offers to their separate targets. Each new offer gets its id, price and end time just
 * before it goes to the auction house. One random generator serves the whole restock.
 */
using item_meta;
using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>Adds offers of NPCs, so that the auction house always has a selection of items and of diamonds for gold.</summary>
public sealed class NpcSellers(GameServer server) : IFeature
{
    const int Most = 160, Heap = 20, Hundreds = 5;

    static readonly TimeSpan s_interval = TimeSpan.FromHours(6);

    readonly IReadOnlyList<item_data> m_goods =
    [
        .. server.Data.Rows<item_data>().Values.Where(row =>
            row is { Tradable_count: not 0, Auction_category: > 0, Sell_price: > 0, Grade: < ItemGrade_e.Unique, Milestone: < Milestone.M999 }),
    ];

    readonly RollbackValue<DateTime> m_next = new(default);

    public void Register(RequestHandlers handlers) => server.Ticked += Bring;

    void Bring()
    {
        // Without goods there is no restock at all, diamonds included, so the random pick below
        // never indexes an empty list.
        if (m_goods.Count == 0 || server.Now < m_next.Value)
            return;
        AuctionState stall = server.Accounts.Realm.Get<AuctionState>();
        if (server.Now >= stall.Restock)
        {
            stall.Restock = server.Now + s_interval;
            Restock(stall, new((int)(server.Now.Ticks / s_interval.Ticks)));
        }
        // Repeats the stored time so that ticks before it return without looking up the state.
        m_next.Value = stall.Restock;
    }

    void Restock(AuctionState stall, Random random)
    {
        // Expired offers go first, or they would count towards the targets below.
        foreach (AuctionOffer old in stall.Sales.Where(auctionOffer => auctionOffer.Ends <= server.Now).ToList())
            server.Get<AuctionHouse>().StoreOffer(server.Accounts.Realm, old.Id, null);
        for (int i = stall.Sales.Count(auctionOffer => auctionOffer.Item is not null); i < Most; i++)
            Offer(random, Thing(m_goods[random.Next(m_goods.Count)], random));
        for (int i = stall.Sales.Count(auctionOffer => auctionOffer.Item is null); i < Hundreds; i++)
            Offer(random, new() { Money = money_type_e.auction_diamond, Amount = 100 * random.Next(1, 10) });
    }

    AuctionOffer Thing(item_data row, Random random)
    {
        // A stack size of 5 gives 1 to 5 pieces, one of 100 gives 1 to 20.
        int count = row.StackCount > 1 ? random.Next(Math.Min((int)row.StackCount, Heap)) + 1 : 1;
        return new() { Item = new() { Id = server.Accounts.NextId(), MetaId = row.Meta_id, Count = count } };
    }

    void Offer(Random random, AuctionOffer auctionOffer)
    {
        long id = server.Accounts.NextId();
        server.Get<AuctionHouse>().StoreOffer(server.Accounts.Realm, id,
            auctionOffer with { Id = id, Price = NpcPrices.Asked(auctionOffer, server.Data, random),
                Ends = server.Now + TimeSpan.FromMinutes(random.Next(6 * 60, 48 * 60)) });
    }
}
