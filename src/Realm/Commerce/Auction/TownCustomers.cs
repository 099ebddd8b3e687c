using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>
/// Whoever lives in town buys there too. A fair offer finds somebody within a day, a good one within an hour or two, also while the realm
/// sleeps. They need no more of each player than he earns in half an hour of play a day: of more money they take a part each day, and a thing
/// that is worth more is left to other players.
/// </summary>
public sealed class TownCustomers(GameServer server) : IFeature
{
    /// <summary>What they buy of one player in a day, in minutes of play.</summary>
    const double Minutes = 30;

    static readonly TimeSpan s_interval = TimeSpan.FromSeconds(20), s_day = TimeSpan.FromDays(1);

    AuctionHouse House => server.Get<AuctionHouse>();

    public void Register(Handlers handlers)
    {
        // Those who came while the realm slept are the first.
        server.Timetable.After(TimeSpan.Zero, Come);
        server.Timetable.Every(s_interval, Come);
    }

    void Come()
    {
        foreach ((Sale sale, DateTime comes) in House.Book.All.Where(sale => sale.Seller != 0).Select(sale => (Sale: sale, Comes: ComesAt(sale)))
            .Where(visit => visit.Comes <= server.Now).OrderBy(visit => visit.Comes).ToList())
            Buy(sale, comes);
    }

    /// <summary>When somebody comes who wants it; never for what is too dear.</summary>
    internal DateTime ComesAt(Sale sale)
    {
        int most = Worth.Paid(sale, server.Data), price = sale.PriceOfRest;
        if (price < 1 || price > most)
            return DateTime.MaxValue;
        // Some are lucky; the number of an offer says who, so that it stays so when the realm starts anew.
        double luck = 0.3 + (0.7 * (sale.Id * 37 % 100 / 100.0)), hours = 0.4 + (19.6 * Math.Pow((double)price / most, 10));
        return sale.Ends - AuctionHouse.Duration + TimeSpan.FromHours(luck * hours);
    }

    void Buy(Sale sale, DateTime comes)
    {
        if (House.OwnerOf(sale.Seller) is not Character seller)
            return;
        // So many days it would last them.
        double days = Worth.InGold(sale.PaidIn, sale.PriceOfRest) / GoldPerMinute(seller.Level) / Minutes;
        int part = sale.Left;
        if (days > 1)
        {
            part = (int)(part / days);
            part -= sale.Money == money_type_e.gold ? part % Wire.AuctionSums.MoneyStep : 0;
            if (!AuctionHouse.IsPart(sale, part))
                return;
        }
        int price = sale.Item is null ? sale.PriceOf(part) : sale.Price;
        TimeSpan need = s_day * Math.Min(days, 1);
        TownNeeds needs = seller.Account!.Of<TownNeeds>();
        DateTime when = needs.From + need > comes ? needs.From + need : comes;
        if (when > server.Now || when >= sale.Ends)
            return;
        needs.From = (needs.From > when - s_day ? needs.From : when - s_day) + need;
        House.HandOver(seller, sale, part, price);
        AuctionTill till = server.Accounts.Realm.Of<AuctionTill>();
        till.Kept[sale.PaidIn] = till.Kept.GetValueOrDefault(sale.PaidIn) - price;
        if (sale.Item is null)
            till.Kept[sale.Money] = till.Kept.GetValueOrDefault(sale.Money) + part;
    }

    static double GoldPerMinute(int level) => 7 * (1 + (3.0 * level));
}
