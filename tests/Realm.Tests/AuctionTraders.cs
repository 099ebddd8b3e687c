/*
 * Runs endless random auction trading inside a server process. Run starts the server, prints
 * "ready", then posts batches of 100 actions, each letting one random player offer, cancel,
 * collect, buy or share out the fees. After each batch Tell prints "traded" for each further
 * hundred purchases. The counts are kept in the realm's TradeCounter.
 */
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce.Auction;
using Ardo.Realm.Net;
using money_meta;

namespace Ardo.Tests;

/// <summary>The players of <see cref="AuctionCrashSimulation"/> inside the server's process. Without the network they trade much faster.</summary>
sealed class AuctionTraders(GameServer game, Character[] players, Random random)
{
    /// <summary>The number of purchases after which the server's process reports its progress to the test.</summary>
    public const int Report = 100;

    /// <summary>
    /// Starts from the purchases already counted, so hundreds reached before this start aren't told
    /// again. With 250 purchases it is 2, and the next line comes at 300.
    /// </summary>
    int m_told = game.Accounts.Realm.Get<TradeCounter>().Purchases / Report;

    AuctionHouse House => game.Get<AuctionHouse>();

    TradeCounter Traded => game.Accounts.Realm.Get<TradeCounter>();

    public static void Run(string folder)
    {
        using LocalRealm realm = CrashSimulation.Start(folder, AuctionCrashSimulation.World());
        GameServer game = realm.Game!;
        // Built inside Read because the constructor and the searches look at the realm's state.
        // The seed is the number of deeds so far, so a start with another count draws other
        // actions.
        AuctionTraders traders = game.Read(() => new AuctionTraders(
            game,
            [.. Enumerable.Range(0, AuctionCrashSimulation.Players).Select(i => game.Accounts.FindCharacter("Player" + i)!)],
            new(game.Accounts.Realm.Get<TradeCounter>().Deeds)));
        Console.WriteLine("ready");
        while (true)
        {
            // Each action is posted separately, as a player's request would be.
            for (int i = 0; i < Report; i++)
                game.Post(traders.Act);
            // Do returns only after Tell has run, which keeps this endless loop from posting
            // batches faster than the game works them off.
            game.Do(traders.Tell);
        }
    }

    void Tell()
    {
        for (; m_told < Traded.Purchases / Report; m_told++)
            Console.WriteLine("traded");
    }

    void Act()
    {
        Character self = players[random.Next(players.Length)];
        AuctionState stall = self.Get<AuctionState>();
        Traded.Deeds++;
        // When a guard fails, the number falls through to default. A player without items and
        // sales therefore buys on 0, 1, 3 and 7 to 9, otherwise only on 7 to 9.
        switch (random.Next(10))
        {
            case 0 or 1 when self.Items.Count > 0:
                House.Offer(self, new() { Item_db_id = self.Items[random.Next(self.Items.Count)].Id, Count = 1, Price = random.Next(90, 110) });
                break;
            case 2:
                int amount = 100 * random.Next(1, 9);
                bool gold = random.Next(2) == 0;
                House.Offer(self, new() { Gold = gold ? amount : 0, Diamond = gold ? 0 : amount, Price = random.Next(2, 90) });
                break;
            case 3 when stall.Sales.Count > 0:
                House.Cancel(self, stall.Sales[random.Next(stall.Sales.Count)].Id);
                break;
            case 4:
                // Loops over a copy, so that Receive may take entries out of the list.
                foreach (AuctionOffer auctionOffer in stall.Sales.ToList())
                    House.Receive(self, selling: true, auctionOffer.Id);
                break;
            case 5:
                foreach (AuctionPurchase auctionPurchase in stall.Purchases.ToList())
                    House.Receive(self, selling: false, auctionPurchase.Sale.Id);
                break;
            case 6:
                GiveBack(self);
                break;
            default:
                Buy(self);
                break;
        }
    }

    void Buy(Character self)
    {
        List<AuctionOffer> offers = [.. House.Offers.All];
        if (offers.Count == 0)
            return;
        AuctionOffer auctionOffer = offers[random.Next(offers.Count)];
        // Whole hundreds up to what is left: 350 left gives 100 to 300. With less than 100 left,
        // Max keeps the range valid and the part is 100.
        int part = 100 * random.Next(1, Math.Max(2, (auctionOffer.Left / 100) + 1));
        // Null means that the purchase succeeded. Only then does it count.
        if (House.Buy(self, new() { Auction_db_id = auctionOffer.Id, Gold = part, Diamond = part }) is null)
            Traded.Purchases++;
    }

    /// <summary>Pays the collected fees out to one player. Otherwise all players would soon be too poor to trade.</summary>
    void GiveBack(Character lucky)
    {
        CollectedFees till = game.Accounts.Realm.Get<CollectedFees>();
        foreach (money_type_e money in till.Kept.Keys.ToList())
        {
            game.Wallet.Earn(lucky, money, (int)till.Kept[money]);
            till.Kept[money] = 0;
        }
    }
}
