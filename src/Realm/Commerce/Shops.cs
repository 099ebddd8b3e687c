/*
 * Lists the products of a shop category and handles their purchase. Buy finds the product, works
 * out the price, lets Problem look for a reason to refuse, and only then changes anything: it
 * counts the purchase, hands over the goods, informs the rules, answers the client and takes the
 * payment. BuyLimits holds the purchase counts, FreeDraws the daily free draws, and the IShopRule
 * implementations add conditions and special ways of delivery for certain products.
 */
using Ardo.Realm.Quests;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_define;
using item_meta;
using money_meta;
using reward_meta;
using store_meta;
using storeproduct_meta;

namespace Ardo.Realm.Commerce;

/// <summary>All shops. Lists the products of a category and sells them at the server's prices, whatever price the client sends.</summary>
public sealed class Shops : IFeature
{
    /// <summary>The quest objectives that a purchase in these categories counts for.</summary>
    static readonly Dictionary<store_category_e, QuestCategory_e> s_deeds = new()
    {
        [store_category_e.colosseum] = QuestCategory_e.BuyColosseum, [store_category_e.high_mission] = QuestCategory_e.BuyHighMission,
        [store_category_e.event_] = QuestCategory_e.BuyEvent,
    };

    readonly GameServer m_server;
    readonly BuyLimits m_limits;
    readonly FreeDraws m_free;
    readonly IShopRule[] m_rules;

    public Shops(GameServer server)
    {
        (m_server, m_limits, m_free) = (server, new(server), new(server));
        m_rules = [.. TypeDiscovery.CreateAll<IShopRule>(server)];
    }

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_store_product_list>(List);
        handlers.On<cq_buy_product>(Buy);
        m_server.Arrived += avatar => m_free.Tell(avatar.Player);
    }

    /// <summary>Returns how many of a product the character has bought in the current period.</summary>
    internal int Bought(Character character, storeproduct_data product) => m_limits.Bought(character, product);

    /// <summary>Whether the character has reached the purchase limit of a product.</summary>
    internal bool IsUsedUp(Character character, int product) =>
        m_server.Data.Find<storeproduct_data>(product) is { } row && m_limits.Left(character, row) == 0;

    // A product instance is identified by its table row's id, since every product belongs to only one shop.
    void List(Player player, cq_store_product_list request)
    {
        Character character = player.Session!.Character!;
        store_category_e category = (store_category_e)request.Category;
        Guilds.GuildShop shelves = m_server.Get<Guilds.GuildShop>();
        // A forced refresh renews the character's shelves first, so that the list below is built
        // from the new state. If Renew returns a problem, the client gets only the refusal.
        if (request.Force_refresh && player.Refuse<sa_store_product_list>(shelves.Renew(character, category)))
            return;
        sa_store_product_list answer = new()
        {
            Product_list = [.. m_server.Data.Rows<storeproduct_data>().Values
                .Where(product => CategoryOf(product) == category && Array.TrueForAll(m_rules, rule => rule.Shows(character, product)))
                .Select(product => new storeproduct_instance
            {
                Instance_id = product.Meta_id,
                Storeproduct_meta_id = product.Meta_id,
                Count = product.Item_count_min,
                Buy_limit_count = m_limits.Left(character, product),
                Inapp_price = product.Inapp_price,
                Mark = product.Mark,
                Price1_value = product.Price1_value,
                Order = product.Order,
            })],
        };
        if (Guilds.GuildShop.IsGuildCategory(category))
            (answer.Refresh_time, answer.Force_refresh_count) = shelves.StateFor(character, category);
        player.Send(answer);
    }

    void Buy(Player player, cq_buy_product request)
    {
        Character character = player.Session!.Character!;
        // Category 0 means that the product is hidden, not yet released or without a known store,
        // so it is treated like one that doesn't exist.
        if (player.Avatar is not { } avatar || m_server.Data.Find<storeproduct_data>(request.Product_instance_id) is not { } product
            || CategoryOf(product) == 0)
        {
            player.Refuse<sa_buy_product>(ResultCode_e.STORE_CANNOT_FOUND_PRODUCT);
            return;
        }
        int count = request.Buy_count;
        // Only a purchase of exactly one unit can be free. With two units both are paid for, and
        // the free draw stays available. A free purchase has an empty price but still goes through
        // the other checks and counts towards the limit.
        bool free = count == 1 && m_free.IsFree(character, product);
        Price[] price = free ? [] : PriceOf(character, product, count);
        if (player.Refuse<sa_buy_product>(Problem(character, product, request, price)))
            return;
        // Nothing has been changed up to here, so a refusal leaves no trace. Counting comes before
        // the answer below, whose remaining limit must already include this purchase.
        m_limits.Count(character, product, count);
        if (free)
            m_free.Take(player, product);
        List<ItemInfo> things = HandOver(avatar, product, count);
        foreach (IShopRule rule in m_rules)
            rule.OnSold(character, product, count);

        // Sent before the payment, because the client expects an unchanged balance when it gets this message.
        player.Send(new sa_buy_product
        {
            Product_instance_id = product.Meta_id,
            Storeproduct_meta_id = product.Meta_id,
            Buy_limit_count = m_limits.Left(character, product),
            Items = things,
            Gacha = product.Gacha,
            Free_buy_flag = free,
        });
        // Problem has already checked that the character can pay, so this fails only if the steps
        // in between have used up the money. The exception keeps such a purchase from ending as a
        // normal success.
        if (!m_server.Wallet.Pay(character, price))
            throw new InvalidOperationException($"Product {product.Meta_id} has taken away what it was to be paid with.");
        m_server.ReportDeed(avatar, QuestCategory_e.BuyShop, product.Meta_id, count);
        // Purchases in a few categories count for a second objective in addition to the general
        // one.
        if (s_deeds.TryGetValue(CategoryOf(product), out QuestCategory_e deed))
            m_server.ReportDeed(avatar, deed, product.Meta_id, count);
    }

    /// <summary>
    /// Returns the first problem that applies, or null. BuyLimits.None stands for a product without
    /// a limit and must not be compared with the count; otherwise, with 3 left, buying 3 passes and
    /// buying 4 is refused. The rules are asked in turn until one objects, and money and room are
    /// checked only if none does.
    /// </summary>
    ResultCode_e? Problem(Character character, storeproduct_data product, cq_buy_product request, Price[] price)
    {
        int count = request.Buy_count;
        return count < 1 || (count > 1 && !product.Countable) || IsForRealMoney(product) ? ResultCode_e.STORE_CANNOT_BUY
            : request.Price1_value != product.Price1_value ? ResultCode_e.STORE_PRICE_CHANGED
            : !MayBuy(character, product) ? ResultCode_e.STORE_CONDITION_ERROR
            : m_limits.Left(character, product) is not BuyLimits.None and var left && left < count ? ResultCode_e.STORE_LIMIT_COUNT
            : m_rules.Select(rule => rule.Check(character, product)).FirstOrDefault(code => code is not null)
            ?? (!Wallet.CanPay(character, price) ? ResultCode_e.STORE_NOT_ENOUGH_MONEY
            : !HasRoom(character, product, count) ? ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY
            : null);
    }

    /// <summary>Returns the category of a product; 0 if it isn't on sale.</summary>
    store_category_e CategoryOf(storeproduct_data product) =>
        product.Visible && product.Milestone < Milestone.M999 ? m_server.Data.Find<store_data>(product.Store_meta_id)?.Type ?? 0 : 0;

    /// <summary>
    /// The multiplication is done in long, because a price of 3,000,000 for 1,000 units would
    /// overflow an int. If the character's own balance calls for a substitute, the price has two
    /// parts: one in the product's currency and one in its exchange currency.
    /// </summary>
    static Price[] PriceOf(Character character, storeproduct_data product, int count)
    {
        long amount = (long)product.Price1_value * count;
        if (product.Price1_type == money_type_e.item)
            return [Price.Of(product.Price_item_meta_id, amount)];
        (long tickets, long instead) = TicketSubstitutes.PriceOf(product, amount, Wallet.AmountOf(character, product.Price1_type));
        return instead == 0 ? [new(product.Price1_type, tickets)] : [new(product.Price1_type, tickets), new(product.Exchange_type, instead)];
    }

    /// <summary>
    /// Such products are refused by Problem, so this request can't be used to get them.
    /// </summary>
    static bool IsForRealMoney(storeproduct_data product) => product.Price1_type is 0 or money_type_e.real_money || !string.IsNullOrEmpty(product.Inapp_price);

    /// <summary>
    /// Levels matter only if the product's condition is of type Pc. A maximum of 0 means no upper
    /// bound: with a minimum of 10 and a maximum of 0, every level from 10 on may buy. A required
    /// quest of 0 means none.
    /// </summary>
    static bool MayBuy(Character character, storeproduct_data product) =>
        (product.Need_level_type != NeedLevelType_e.Pc
            || (character.Level >= product.Need_level_min && (product.Need_level_max == 0 || character.Level <= product.Need_level_max)))
        && (product.Need_quest_meta_id == 0 || QuestLog.HasDone(character, product.Need_quest_meta_id));

    /// <summary>
    /// The first rule that handles the item gets it; null means that it goes to the inventory.
    /// </summary>
    IShopRule? KeeperOf(item_data thing) => Array.Find(m_rules, rule => rule.Handles(thing));

    /// <summary>Whether there is room for everything that the purchase gives. Purchases must not end up in the mail.</summary>
    bool HasRoom(Character character, storeproduct_data product, int count)
    {
        // These products go to the guild's storage.
        if (CategoryOf(product) == store_category_e.guild_metertial_master)
            return true;
        if (product.Item_meta_id == 0)
            return m_server.Inventory.HasRoomForReward(character, product.Reward_meta_id);
        // Items kept by a rule take no inventory space. For the others the largest possible roll
        // counts, since the real one comes later: 3 units of a product that gives 1 to 5 items
        // need room for 15.
        return m_server.Data.Find<item_data>(product.Item_meta_id) is not { } thing || KeeperOf(thing) is not null
            || m_server.Inventory.HasRoomFor(character, (thing.Meta_id, (long)Most(product) * count));
    }

    static int Least(storeproduct_data product) => Math.Max(1, product.Item_count_min);

    /// <summary>
    /// Never below Least, so the range is valid even if the table has no maximum: a minimum of 3
    /// and a maximum of 0 always gives 3, and 0 and 0 give 1.
    /// </summary>
    static int Most(storeproduct_data product) => Math.Max(Least(product), product.Item_count_max);

    /// <summary>Hands out the purchase and returns the items that the client shows. Random rewards are rolled separately for each unit.</summary>
    List<ItemInfo> HandOver(Avatar avatar, storeproduct_data product, int count)
    {
        Character character = avatar.Character;
        List<(int Item, int Count)> things = [];
        List<AssetReward> assets = [];
        for (int i = 0; i < count; i++)
        {
            // The upper bound of Next is exclusive, so 1 is added to make Most possible.
            if (product.Item_meta_id != 0)
                things.Add((product.Item_meta_id, m_server.Random.Next(Least(product), Most(product) + 1)));
            // Prizes go three ways: items are collected and handed over at the end, types with a
            // registered handler are given at once, and the rest are collected as assets. Only the
            // items appear in the returned list.
            foreach (reward_type_value prize in RewardRolls.Roll(product.Reward_meta_id, character, m_server.Data, m_server.Random))
            {
                if (prize.Type == RewardType_e.item_meta_id)
                    things.Add((prize.Value, Math.Max(1, prize.Count)));
                else if (m_server.RewardHandlers.TryGetValue(prize.Type, out Action<Character, int, int>? give))
                    give(character, prize.Value, Math.Max(1, prize.Count));
                else
                    assets.Add(new(prize.Type, prize.Value));
            }
        }
        // Random draws are shown one by one; all other items are combined by type.
        if (!product.Gacha)
            things = [.. things.GroupBy(thing => thing.Item).Select(kind => (kind.Key, kind.Sum(thing => thing.Count)))];
        // Assets of one type are added up and given together: rolls of 100 and 250 become one
        // reward of 350.
        if (assets.Count > 0)
        {
            Rewards.Give(avatar, assets.GroupBy(asset => asset.Type).Select(kind => new AssetReward(kind.Key, kind.Sum(asset => asset.Value))), m_server,
                GetItemPlace_e.GetItemPlace_Store);
        }
        return [.. things.Select(thing => Give(character, product, thing.Item, thing.Count))];
    }

    ItemInfo Give(Character character, storeproduct_data product, int item, int count)
    {
        // Exists stops at the first rule that gives the item to someone else, so it is delivered
        // only once. After that comes the rule that handles this type of item, and the buyer's
        // inventory is the last choice.
        if (Array.Exists(m_rules, rule => rule.TryGiveToOther(character, product, item, count)))
            return new() { Item_meta_id = item, Item_count = count };
        if (m_server.Data.Find<item_data>(item) is { } row && KeeperOf(row) is { } rule)
            return rule.Give(character, row, count);
        m_server.Inventory.Give(character, item, count, GetItemPlace_e.GetItemPlace_Store);
        return new() { Item_meta_id = item, Item_count = count };
    }
}
