/*
 * Keeps the realm account's stall filled, driven by the server tick and a restock time stored with
 * the stall. When that time is reached, expired sales are removed and the gaps up to the two
 * targets, one for items and one for diamonds, are filled with random sales. The auction house
 * receives both removals and additions, so the stall's list is only read here.
 */
using item_meta;
using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>Whoever lives in town sells there too, so that the house is never empty: some of all kinds, and trade diamonds for gold.</summary>
public sealed class Townspeople(GameServer server) : IFeature
{
    const int Most = 160, Heap = 20, Hundreds = 5;

    static readonly TimeSpan s_interval = TimeSpan.FromHours(6);

    readonly IReadOnlyList<item_data> m_goods =
    [
        .. server.Data.Rows<item_data>().Values.Where(row =>
            row is { Tradable_count: not 0, Auction_category: > 0, Sell_price: > 0, Grade: < ItemGrade_e.Unique, Milestone: < Milestone.M999 }),
    ];

    readonly StepValue<DateTime> m_next = new(default);

    public void Register(Handlers handlers) => server.Ticked += Bring;

    void Bring()
    {
        if (m_goods.Count == 0 || server.Now < m_next.Value)
            return;
        AuctionStall stall = server.Accounts.Realm.Of<AuctionStall>();
        if (server.Now >= stall.Restock)
        {
            // The seed counts whole six-hour spans, so restocks within the same span start from
            // the same random sequence.
            stall.Restock = server.Now + s_interval;
            Restock(stall, new((int)(server.Now.Ticks / s_interval.Ticks)));
        }
        m_next.Value = stall.Restock;
    }

    void Restock(AuctionStall stall, Random random)
    {
        // The copy made by ToList keeps the loop valid if removing a sale changes the list.
        foreach (Sale old in stall.Sales.Where(sale => sale.Ends <= server.Now).ToList())
            server.Get<AuctionHouse>().Keep(server.Accounts.Realm, old.Id, null);
        for (int i = stall.Sales.Count(sale => sale.Item is not null); i < Most; i++)
            Offer(random, Thing(m_goods[random.Next(m_goods.Count)], random));
        // The upper bound of Next is exclusive, so a sale holds 100 to 900 diamonds.
        for (int i = stall.Sales.Count(sale => sale.Item is null); i < Hundreds; i++)
            Offer(random, new() { Money = money_type_e.auction_diamond, Amount = 100 * random.Next(1, 10) });
    }

    Sale Thing(item_data row, Random random)
    {
        int count = row.StackCount > 1 ? random.Next(Math.Min((int)row.StackCount, Heap)) + 1 : 1;
        return new() { Item = new() { Id = server.Accounts.NextId(), MetaId = row.Meta_id, Count = count } };
    }

    void Offer(Random random, Sale sale)
    {
        long id = server.Accounts.NextId();
        // Sales last from 6 hours to a minute under 48, so some outlive several restocks.
        server.Get<AuctionHouse>().Keep(server.Accounts.Realm, id,
            sale with { Id = id, Price = Worth.Asked(sale, server.Data, random), Ends = server.Now + TimeSpan.FromMinutes(random.Next(6 * 60, 48 * 60)) });
    }
}
