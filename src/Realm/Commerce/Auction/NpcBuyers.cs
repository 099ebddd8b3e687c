using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>
/// Whoever lives in town buys there too. A fair offer finds somebody within a day, a good one within an hour or two, also while the realm
/// sleeps. They need no more of each player than he earns in half an hour of play a day: of more money they take a part each day, and a thing
/// that is worth more is left to other players.
/// </summary>
public sealed class NpcBuyers(GameServer server) : IFeature
{
    /// <summary>What they buy of one player in a day, in minutes of play.</summary>
    const double Minutes = 30;

    static readonly TimeSpan s_interval = TimeSpan.FromSeconds(20), s_day = TimeSpan.FromDays(1);

    AuctionHouse House => server.Get<AuctionHouse>();

    public void Register(RequestHandlers handlers)
    {
        // Those who came while the realm slept are the first.
        server.Scheduler.After(TimeSpan.Zero, Come);
        server.Scheduler.Every(s_interval, Come);
    }

    void Come()
    {
        foreach ((AuctionOffer auctionOffer, DateTime comes) in House.Book.All.Where(auctionOffer => auctionOffer.Seller != 0)
            .Select(auctionOffer => (Sale: auctionOffer, Comes: ComesAt(auctionOffer)))
            .Where(visit => visit.Comes <= server.Now).OrderBy(visit => visit.Comes).ToList())
            Buy(auctionOffer, comes);
    }

    /// <summary>When somebody comes who wants it; never for what is too dear.</summary>
    internal DateTime ComesAt(AuctionOffer auctionOffer)
    {
        int most = NpcPrices.Paid(auctionOffer, server.Data), price = auctionOffer.PriceOfRest;
        if (price < 1 || price > most)
            return DateTime.MaxValue;
        // Some are lucky; the number of an offer says who, so that it stays so when the realm starts anew.
        double luck = 0.3 + (0.7 * (auctionOffer.Id * 37 % 100 / 100.0)), hours = 0.4 + (19.6 * Math.Pow((double)price / most, 10));
        return auctionOffer.Ends - AuctionHouse.Duration + TimeSpan.FromHours(luck * hours);
    }

    void Buy(AuctionOffer auctionOffer, DateTime comes)
    {
        if (House.OwnerOf(auctionOffer.Seller) is not Character seller)
            return;
        // So many days it would last them.
        double days = NpcPrices.InGold(auctionOffer.PaidIn, auctionOffer.PriceOfRest) / GoldPerMinute(seller.Level) / Minutes;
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

    static double GoldPerMinute(int level) => 7 * (1 + (3.0 * level));
}
