using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_inventory;
using money_meta;

namespace Ardo.Tests;

/// <summary>
/// Four players buy, sell and give items to each other as fast as they can, while the server is killed again and again. Everything that the server has answered
/// must be saved, and no item may be lost or duplicated.
/// </summary>
sealed class TradeCrashSimulation : CrashSimulation
{
    public const string Serve = "--serve-turmoil";

    const int Players = 4, Keepsakes = 5, Price = 3;
    const long Wealth = 10_000;

    // No feature handles these messages, so the test registers handlers of its own for them. Their bodies are those of other messages.
    const Id_e Hand = Id_e.cq_purchase_confirm, Handed = Id_e.sa_purchase_confirm, Buy = Id_e.cq_auth_withdrawal, Bought = Id_e.sa_auth_withdrawal;

    // For each player the number of the last answered action and of the last requested one.
    readonly int[] m_answered = new int[Players], m_asked = new int[Players];

    // How often each item has changed its owner, according to the answers.
    readonly Dictionary<long, int> m_hands = [];

    public TradeCrashSimulation(int seed) : base(Serve, Players, seed)
    {
        using AccountStore store = new(Folder, Console.WriteLine);
        Password password = Password.Of("secret");
        for (int i = 0; i < Players; i++)
        {
            Character character = Add(store, i, password, Wealth);
            for (int k = 0; k < Keepsakes; k++)
                character.Items.Add(new() { Id = store.NextId(), MetaId = RealmHost.Helmet });
            foreach (Item item in character.Items)
                m_hands[item.Id] = 0;
        }
        store.Changes.Save();
    }

    public override int Answered => m_answered.Sum();

    /// <summary>Runs the server in the process that is going to be killed.</summary>
    public static void Run(string folder)
    {
        using LocalRealm realm = Start(folder, RealmHost.World());
        GameServer game = realm.Game!;
        game.Handlers.On<cq_item_detail>(Stage.World, Buy, (player, request) =>
        {
            Character buyer = player.Session!.Character!;
            if (game.Wallet.Pay(buyer, Realm.Rules.Price.Gold(Price * request.Item_dbid)))
                game.Inventory.Give(buyer, RealmHost.Potion, request.Item_dbid);
            buyer.Get<Deeds>().Last = request.Item_meta_id;
            player.Send(Bought, new sa_item_detail());
        });
        game.Handlers.On<cq_item_detail>(Stage.World, Hand, (player, request) =>
        {
            // The item goes to one player and the gold to the other. Sometimes an exception in between must undo both.
            Character giver = player.Session!.Character!, taker = game.Accounts.FindCharacter(request.Maker_pc_dbid)!;
            giver.Get<Deeds>().Last = request.Item_meta_id;
            if (giver.Items.FindAll(item => item.MetaId == RealmHost.Helmet) is [var first, ..] && game.Wallet.Pay(taker, Realm.Rules.Price.Gold(Price)))
            {
                Item item = game.Inventory.Take(giver, first, 1);
                if (request.Item_dbid == 0)
                    throw new InvalidOperationException("stumbled");
                item.ReinforceLevel++;
                game.Inventory.Give(taker, item);
                game.Wallet.Earn(giver, money_type_e.gold, Price);
                player.Send(Handed, new sa_item_detail { Item_dbid = item.Id, Maker_pc_db_id = item.ReinforceLevel });
            }
            else
            {
                player.Send(Handed, new sa_item_detail());
            }
        });
        Wait();
    }

    /// <summary>Returns what is wrong in the saved data; empty if all is right.</summary>
    public override List<string> FindFaults()
    {
        List<string> faults = [];
        using AccountStore store = new(Folder, faults.Add);
        Character[] characters = [.. Characters.Select(id => store.FindCharacter(id)!)];
        for (int i = 0; i < Players; i++)
        {
            int last = characters[i].Get<Deeds>().Last;
            if (last < m_answered[i] || last > m_asked[i])
                faults.Add($"Player {i} was answered {m_answered[i]} times and asked {m_asked[i]} times, but {last} are kept.");
            // The answer to the last action may have been lost, so the count continues with the saved number.
            m_answered[i] = m_asked[i] = last;
        }
        long wealth = characters.Sum(c => c.Gold + (Price * Inventory.CountOf(c, RealmHost.Potion)));
        if (wealth != Wealth * Players)
            faults.Add($"All together have {wealth} instead of {Wealth * Players}.");
        Item[] keepsakes = [.. characters.SelectMany(c => c.Items).Where(item => item.MetaId == RealmHost.Helmet)];
        if (!keepsakes.Select(item => item.Id).Order().SequenceEqual(m_hands.Keys.Order()))
            faults.Add($"Of {m_hands.Count} keepsakes there are {keepsakes.Length}.");
        foreach (Item item in keepsakes.Where(item => item.ReinforceLevel < m_hands.GetValueOrDefault(item.Id)))
            faults.Add($"Keepsake {item.Id} went through {m_hands[item.Id]} hands, but {item.ReinforceLevel} are kept.");
        return faults;
    }

    protected override void Act(TestClient client, int self, Random random)
    {
        int number = ++m_asked[self];
        if (random.Next(2) == 0)
        {
            client.Send(Buy, new cq_item_detail { Item_meta_id = number, Item_dbid = random.Next(1, 50) });
            client.Expect<sa_item_detail>(Bought);
        }
        else
        {
            long taker = Characters[(self + random.Next(1, Players)) % Players];
            bool stumbles = random.Next(10) == 0;
            client.Send(Hand, new cq_item_detail { Item_meta_id = number, Item_dbid = stumbles ? 0 : 1, Maker_pc_dbid = taker });
            // The server refuses an action that an exception has undone. The action's number is then used again.
            if (client.ExpectAny<sa_item_detail>(Handed) is not { } handed)
                m_asked[self]--;
            else if (handed.Item_dbid != 0)
                lock (m_hands)
                    m_hands[handed.Item_dbid] = Math.Max(m_hands[handed.Item_dbid], (int)handed.Maker_pc_db_id);
        }
        m_answered[self] = m_asked[self];
        client.Forget();
        if (random.Next(10) == 0)
            Sell(client, self, random);
    }

    void Sell(TestClient client, int self, Random random)
    {
        client.Send(new cq_zone_character_info());
        List<Material_Item_Info> wares = [.. client.Expect<sa_zone_character_info2>().CharacterInfo.Items
            .Where(item => item.Item_meta_id == RealmHost.Potion).Take(3)
            .Select(item => new Material_Item_Info { Itemdbid = item.Item_db_id, ItemCount = random.Next(1, item.Item_count + 1) })];
        if (wares.Count > 0)
            client.Ask<sa_items_sell>(new cq_items_sell { Sell_items = wares });
    }

    /// <summary>The number of a player's last saved action.</summary>
    sealed class Deeds
    {
        public int Last { get; set; }
    }
}
