using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>
/// Lets NPCs buy players' offers. A fair offer is sold within a day, a cheap one within an hour or two, also while the realm isn't running. The NPCs' daily
/// budget for each account is as much as half an hour of play earns. They buy larger amounts of currency in daily parts, and don't buy items above this budget.
/// </summary>
public sealed class NpcBuyers(GameServer server) : IFeature
{
    static readonly TimeSpan s_interval = TimeSpan.FromSeconds(20), s_day = TimeSpan.FromDays(1);

    AuctionHouse House => server.Get<AuctionHouse>();

    public void Register(RequestHandlers handlers)
    {
        // First handle the purchases that were due while the realm wasn't running.
        server.Scheduler.After(TimeSpan.Zero, Come);
        server.Scheduler.Every(s_interval, Come);
    }

    void Come()
    {
        foreach ((AuctionOffer auctionOffer, DateTime comes) in House.Offers.All.Where(auctionOffer => auctionOffer.Seller != 0)
            .Select(auctionOffer => (Sale: auctionOffer, Comes: ComesAt(auctionOffer)))
            .Where(visit => visit.Comes <= server.Now).OrderBy(visit => visit.Comes).ToList())
            Buy(auctionOffer, comes);
    }

    /// <summary>Returns when an NPC buys the offer; DateTime.MaxValue if it is too expensive.</summary>
    internal DateTime ComesAt(AuctionOffer auctionOffer)
    {
        int most = NpcPrices.Paid(auctionOffer, server.Data), price = auctionOffer.PriceOfRest;
        if (price < 1 || price > most)
            return DateTime.MaxValue;
        // The random part is derived from the offer's id, so that it stays the same after a restart.
        double luck = 0.3 + (0.7 * (auctionOffer.Id * 37 % 100 / 100.0)), hours = 0.4 + (19.6 * Math.Pow((double)price / most, 10));
        return auctionOffer.Ends - AuctionHouse.Duration + TimeSpan.FromHours(luck * hours);
    }

    void Buy(AuctionOffer auctionOffer, DateTime comes)
    {
        if (House.OwnerOf(auctionOffer.Seller) is not Character seller)
            return;
        // The number of days after which the NPCs would have the budget for the whole offer.
        double days = NpcPrices.InGold(auctionOffer.PaidIn, auctionOffer.PriceOfRest) / Wire.AuctionPrices.DailyBudget(seller.Level);
        int part = auctionOffer.Left;
        if (days > 1)
        {
            part = (int)(part / days);
            part -= auctionOffer.Money == money_type_e.gold ? part % Wire.AuctionPrices.MoneyStep : 0;
            if (!AuctionHouse.IsPart(auctionOffer, part))
                return;
        }
        int price = auctionOffer.Item is null ? auctionOffer.PriceOf(part) : auctionOffer.Price;
        TimeSpan need = s_day * Math.Min(days, 1);
        NpcDemandState needs = seller.Account!.Get<NpcDemandState>();
        DateTime when = needs.From + need > comes ? needs.From + need : comes;
        if (when > server.Now || when >= auctionOffer.Ends)
            return;
        needs.From = (needs.From > when - s_day ? needs.From : when - s_day) + need;
        House.HandOver(seller, auctionOffer, part, price);
        CollectedFees till = server.Accounts.Realm.Get<CollectedFees>();
        till.Kept[auctionOffer.PaidIn] = till.Kept.GetValueOrDefault(auctionOffer.PaidIn) - price;
        if (auctionOffer.Item is null)
            till.Kept[auctionOffer.Money] = till.Kept.GetValueOrDefault(auctionOffer.Money) + part;
    }
}
