using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce.Auction;
using Ardo.Realm.Rules;
using Ardo.Schema;
using ardo_msg_area;
using ardo_msg_auction;
using item_meta;
using money_meta;

namespace Ardo.Tests;

/// <summary>
/// Four players offer, buy, cancel and collect at random in the auction house, while the server is killed again and again. No item or money may be lost or
/// duplicated.
/// </summary>
sealed class AuctionCrashSimulation : CrashSimulation
{
    public const string Serve = "--serve-auction", ServeTraders = "--trade-auction";
    public const int Cap = 701, Kinds = 40, Crown = Cap + Kinds, Players = 4;

    const int Caps = 12;
    const long Gold = 100_000, Diamonds = 5_000;

    readonly HashSet<long> m_caps = [];

    // The ids of the items in each player's inventory.
    readonly HashSet<long>[] m_bags = new HashSet<long>[Players];
    int m_answered, m_bought;

    public AuctionCrashSimulation(int seed) : base(Serve, Players, seed)
    {
        using AccountStore store = new(Folder, Console.WriteLine);
        Password password = Password.Of("secret");
        for (int i = 0; i < Players; i++)
        {
            Character character = Add(store, i, password, Gold);
            character.Level = 10;
            character.Get<Currencies>().Amounts[money_type_e.auction_diamond] = (int)Diamonds;
            for (int k = 0; k < Caps; k++)
            {
                Item item = new() { Id = store.NextId(), MetaId = Cap };
                character.Items.Add(item);
                m_caps.Add(item.Id);
            }
        }
        store.Changes.Save();
    }

    /// <summary>How many items were bought, according to the answers that the players got.</summary>
    public int Bought => m_bought;

    /// <summary>How many purchases the server had counted at the last call of <see cref="FindFaults"/>.</summary>
    public int Within { get; private set; }

    /// <summary>
    /// Returns the test world with additional items that can be traded. No shop sells them, so bots don't own any. The item `Crown` is worth 20 auction
    /// diamonds to bots.
    /// </summary>
    public static GameData World()
    {
        GameData data = RealmHost.World();
        data.With(Enumerable.Range(Cap, Kinds + 1).Select(id => new item_data
        {
            Meta_id = id, StackCount = 1, Tradable_count = -1, Auction_category = 1, Auction_sub_category = 1, Sell_price = id == Crown ? 100 : 0,
            Grade = ardo_define.ItemGrade_e.Unique,
        }));
        return data;
    }

    /// <summary>Runs the server in the process that is going to be killed.</summary>
    public static void Run(string folder)
    {
        using LocalRealm realm = Start(folder, World());
        Wait();
    }

    public override int Answered => m_answered;

    /// <summary>
    /// Lets the players trade inside the server's process, without network, until they have made about this many more purchases. Then kills the server.
    /// </summary>
    public void RageWithin(int purchases)
    {
        int delay = Luck.Next(20);
        RunAndKill(ServeTraders, [_ => Listen()], () => false);

        void Listen()
        {
            for (int told = 0; told < purchases && Hear() is not null; told += AuctionTraders.Report)
            {
            }
            Thread.Sleep(delay);
        }
    }

    /// <summary>Returns what is wrong in the saved data; empty if all money and items exist exactly once.</summary>
    public override List<string> FindFaults()
    {
        List<string> faults = [];
        using AccountStore store = new(Folder, faults.Add);
        Character[] characters = [.. Characters.Select(id => store.FindCharacter(id)!)];
        CollectedFees till = store.Realm.Get<CollectedFees>();
        Within = store.Realm.Get<TradeCounter>().Purchases;
        foreach ((money_type_e money, long all) in new[] { (money_type_e.gold, Gold * Players), (money_type_e.auction_diamond, Diamonds * Players) })
        {
            long now = till.Kept.GetValueOrDefault(money)
                + characters.Sum(character => Wallet.AmountOf(character, money) + Lying(character.Get<AuctionState>(), money));
            if (now != all)
                faults.Add($"There are {now} of {money} instead of {all}.");
        }
        List<long> caps = [.. characters.SelectMany(character => character.Items.Select(item => item.Id).Concat(Lying(character.Get<AuctionState>())))];
        if (!caps.Order().SequenceEqual(m_caps.Order()))
            faults.Add($"Of {m_caps.Count} caps there are {caps.Count}, {caps.Distinct().Count()} of them different.");
        return faults;
    }

    static long Lying(AuctionState stall, money_type_e money) =>
        stall.Sales.Sum(auctionOffer => (auctionOffer.Money == money ? auctionOffer.Left : 0L) + (auctionOffer.PaidIn == money ? auctionOffer.Earned : 0))
        + stall.Purchases.Sum(auctionPurchase => auctionPurchase.Sale.Money == money ? (long)auctionPurchase.Money : 0);

    static IEnumerable<long> Lying(AuctionState stall) =>
        stall.Sales.Where(auctionOffer => auctionOffer.State != SellingState_e.Sold).Concat(stall.Purchases.Select(auctionPurchase => auctionPurchase.Sale))
            .Where(auctionOffer => auctionOffer.Item is not null)
            .Select(auctionOffer => auctionOffer.Item!.Id);

    protected override void Begin(int self, CharacterInfo2 info) => m_bags[self] = [.. info.Items.Select(item => item.Item_db_id)];

    protected override void Act(TestClient client, int self, Random random)
    {
        HashSet<long> caps = m_bags[self];
        switch (random.Next(6))
        {
            case 0 when caps.Count > 0:
                long cap = caps.ElementAt(random.Next(caps.Count));
                caps.Remove(cap);
                Try<sa_auction_sell>(client, new cq_auction_sell { Item_db_id = cap, Count = 1, Price = random.Next(90, 110) });
                break;
            case 1:
                int amount = 100 * random.Next(1, 9), price = random.Next(2, 90);
                bool gold = random.Next(2) == 0;
                Try<sa_auction_sell>(client, new cq_auction_sell { Gold = gold ? amount : 0, Diamond = gold ? 0 : amount, Price = price });
                break;
            case 2 or 3:
                int kind = random.Next(2) == 0 ? Cap : -1;
                List<AuctionSelling> offers = client.Ask<sa_auction_list>(
                    new cq_auction_list { Item_meta_id = kind, Money_type_diamond = random.Next(2) == 0, Count = 50 }).Entries;
                if (offers.Count == 0)
                    break;
                AuctionSelling offer = offers[random.Next(offers.Count)];
                int part = offer.Money == 0 ? 0 : 100 * random.Next(1, Math.Max(2, (offer.Money - offer.Sold_money) / 100 + 1));
                cq_auction_buy wish = new()
                {
                    Auction_db_id = offer.Auction_db_id, Gold = offer.Money_type_diamond ? 0 : part, Diamond = offer.Money_type_diamond ? part : 0,
                };
                if (Try<sa_auction_buy>(client, wish))
                    Interlocked.Increment(ref m_bought);
                break;
            case 4:
                foreach (AuctionSelling own in client.Ask<sa_auction_selling_list>(new cq_auction_selling_list()).Entries)
                {
                    if (own.State == SellingState_e.Selling && random.Next(4) == 0)
                        Try<sa_auction_cancel>(client, new cq_auction_cancel { Auction_db_id = own.Auction_db_id });
                    else if (Collect(client, selling: true, own.Auction_db_id) && own is { Money: 0, State: not SellingState_e.Sold })
                        caps.Add(own.Item_info.Item_db_id);
                }
                break;
            case 5:
                foreach (AuctionBuying own in client.Ask<sa_auction_buying_list>(new cq_auction_buying_list()).Buying_records)
                {
                    if (Collect(client, selling: false, own.Selling.Auction_db_id) && own.Money == 0)
                        caps.Add(own.Selling.Item_info.Item_db_id);
                }
                break;
        }
        client.Forget();
    }

    bool Collect(TestClient client, bool selling, long id) =>
        Try<sa_auction_receive>(client, new cq_auction_receive { From_selling = selling, Auction_db_id = id });

    /// <summary>Sends a request. Returns whether the server granted it.</summary>
    bool Try<T>(TestClient client, Record request) where T : Record, new()
    {
        client.Send(request);
        bool granted = client.ExpectAny<T>() is not null;
        Interlocked.Increment(ref m_answered);
        return granted;
    }
}
