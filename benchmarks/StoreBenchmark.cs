/*
 * Fills a database in a temporary folder, closes it and opens it again, so that the opening is
 * timed with all accounts already stored. Act then times single trades, each with its own save,
 * and reports the spread of the times. That folder is deleted before Rage starts, which works with
 * a simulation of its own and adds up the faults found after each kill.
 */
using System.Diagnostics;
using Ardo.Realm.Accounts;
using Ardo.Tests;

namespace Ardo.Benchmarks;

/// <summary>
/// Measures saving single actions in a store of 10,000 accounts. Then kills a realm with four active players fifty times, and checks that nothing is lost or
/// doubled.
/// </summary>
sealed class StoreBenchmark : Benchmark
{
    const int ACCOUNTS = 10_000, CHARACTERS = 2, ITEMS = 20, LARGE_BAG = 2000, ACTIONS = 5000;
    const int KILLS = 50, TURMOIL = 100_000;

    public override void Run()
    {
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (AccountStore store = new(folder, Console.WriteLine)) Fill(store);
        long start = Stopwatch.GetTimestamp();
        using (AccountStore store = new(folder, Console.WriteLine))
        {
            Tell("opened and checked", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms");
            Tell("size", new FileInfo(Path.Combine(folder, "realm.db")).Length / (double)(1 << 20), "MiB");
            Act(store);
        }
        Directory.Delete(folder, recursive: true);
        Rage();
    }

    static void Fill(AccountStore store)
    {
        for (int i = 0; i < ACCOUNTS; i++)
        {
            Realm.Accounts.Account account = store.Add("user" + i, new());
            for (int c = 0; c < CHARACTERS; c++)
            {
                Character character = new() { Name = $"Hero{i}of{c}", Gold = 1_000_000 };
                store.Add(account, character);
                // Both characters of account 0 get 2,000 items and the others 20 each, which makes
                // 2 × 2,000 + 9,999 × 2 × 20 = 403,960 items.
                for (int k = i == 0 ? LARGE_BAG : ITEMS; k > 0; k--) character.Items.Add(new() { Id = store.NextId(), MetaId = k, ReinforceLevel = k % 10 });
            }
            // This saves after accounts 0, 1000 and so on up to 9000. The save below the loop
            // covers the remaining 999.
            if (i % 1000 == 0) store.Changes.Save();
        }
        store.Changes.Save();
    }

    void Act(AccountStore store)
    {
        Random random = new(1);
        double[] times = new double[ACTIONS];
        for (int i = 0; i < ACTIONS; i++)
        {
            // Trades an item for gold between the character with the large inventory and a random one.
            Character giver = store.FindCharacter("Hero0of0")!, taker = store.FindCharacter($"Hero{random.Next(1, ACCOUNTS)}of0")!;
            Item thing = giver.Items[random.Next(giver.Items.Count)];
            // Reads the taker's items before the clock starts, so that the cost of a first access
            // stays out of the measured time.
            _ = taker.Items.Count;
            long start = Stopwatch.GetTimestamp();
            giver.Items.Remove(thing);
            taker.Items.Add(thing);
            (giver.Gold, taker.Gold) = (giver.Gold + 5, taker.Gold - 5);
            giver.Items[0].Exp++;
            // The copy makes up for the item given away, so the giver's bag holds 2,000 items at
            // the start of each action. It gets a new id because the taker now has the thing
            // itself.
            giver.Items.Add(thing.Copy(store.NextId(), 1));
            store.Changes.Save();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Tell("an action of two players saved, median", times[ACTIONS / 2], "ms", 2);
        // Index 4950 of the sorted times: 4,950 of the 5,000 actions took no longer than this.
        Tell("99 of 100 of them", times[ACTIONS * 99 / 100], "ms", 2);
        Tell("the longest", times[^1], "ms");
    }

    void Rage()
    {
        using TradeCrashSimulation turmoil = new(1);
        int faults = 0;
        for (int kill = 0; kill < KILLS; kill++)
        {
            // Spreads the actions still to be answered over the kills still to come. The first
            // round gets 100,000 / 50 = 2,000; if 2,100 were answered in it, the next gets 97,900
            // / 49 = 1,997. Once the total is reached, a round still asks for one action.
            turmoil.RunAndKill(Math.Max(1, (TURMOIL - turmoil.Answered) / (KILLS - kill)));
            foreach (string fault in turmoil.FindFaults())
            {
                faults++;
                Console.WriteLine("       " + fault);
            }
        }
        Tell("actions answered", turmoil.Answered, "actions");
        Tell($"things lost or doubled after {KILLS} kills", faults, "faults", 0);
    }
}
