/*
 * Checks the game data for prices and rewards that would let a player earn without end or buy too
 * early. Each test loads the data from the content folder, selects the rows that its rule concerns
 * and holds every one of them to a range or value. Each also asserts first that the selection is
 * not empty, because Assert.All passes on an empty one and the rule would then go unchecked.
 */
using Ardo.Realm.Rules;
using ardo_define;
using dungeon_meta;
using dungeon_step_meta;
using dungeongroup_meta;
using item_meta;
using money_meta;
using recipe_meta;
using reward_meta;
using storeproduct_meta;
using unit_meta;

namespace Ardo;

/// <summary>Prices and rewards in the game data.</summary>
public sealed class PriceTests
{
    /// <summary>The auction house pays about this many times as much as NPCs do. Selling goods from a shop there must not bring a profit, either.</summary>
    const int TRADERS_SHARE = 4;

    [Fact]
    public void NobodyGrowsRichByCarryingThingsFromAShopToTheAuction()
    {
        GameData data = GameData.Load(App.ContentFolder);
        storeproduct_data[] products = [.. data.Rows<storeproduct_data>().Values.Where(row => row.Price1_type == money_type_e.gold && row.Item_meta_id != 0)];
        Assert.NotEmpty(products);
        Assert.All(products, row =>
        {
            // Takes the larger batch, the best case for the buyer. With a Sell_price of 5 and a
            // batch of 3, the auction brings 5 * 4 * 3 = 60, so the product must cost at least 60.
            // An item without a row counts as 0.
            int most = Math.Max(row.Item_count_min, row.Item_count_max);
            Assert.InRange((data.Find<item_data>(row.Item_meta_id)?.Sell_price ?? 0) * TRADERS_SHARE * most, 0, row.Price1_value);
        });
    }

    /// <summary>Ingredients that no shop sells have to be found, and cost no gold.</summary>
    [Fact]
    public void WhoeverHasLearnedARecipePaysLessThanInAShop()
    {
        GameData data = GameData.Load(App.ContentFolder);
        // Takes only offers that start at one piece, and treats their price as the price of a
        // piece. An item may have several offers; one that has none yields an empty sequence.
        ILookup<int, int> prices = data.Rows<storeproduct_data>().Values.Where(row => row is { Price1_type: money_type_e.gold, Item_count_min: 1 })
            .ToLookup(row => row.Item_meta_id, row => row.Price1_value);
        // Leaves out products that no shop sells, since they have no price to compare with.
        recipe_data[] learned = [.. data.Rows<recipe_data>().Values.Where(row => !row.Unlock && prices.Contains(row.Complete_item_meta_id))];
        Assert.NotEmpty(learned);
        Assert.All(learned, row =>
        {
            // DefaultIfEmpty turns a missing offer into 0. For example, 10 gold and two
            // ingredients at 20 cost 50, so a single product must cost at least 51 in its cheapest
            // offer.
            int cost = row.Need_gold + row.Need_item_list.Sum(need => need.Count * prices[need.Item_meta_id].DefaultIfEmpty().Min());
            Assert.InRange(cost, 0, (row.Complete_item_num * prices[row.Complete_item_meta_id].Min()) - 1);
        });
    }

    /// <summary>Monsters come back, so their diamonds would never end.</summary>
    [Fact]
    public void NoMonsterPaysDiamonds()
    {
        GameData data = GameData.Load(App.ContentFolder);
        unit_data[] foes = [.. data.Rows<unit_data>().Values.Where(row => row.UnitType is UnitType_e.Monster or UnitType_e.Boss)];
        Assert.NotEmpty(foes);
        // Adds up both rewards of the monster. A reward id without a row contributes nothing.
        Assert.All(foes, row => Assert.Equal(0, Sum(data, RewardType_e.diamond, row.Reward_meta_id, row.Summon_reward_meta_id)));
    }

    [Fact]
    public void ATicketForMoreGoldBringsMoreThanItCosts()
    {
        GameData data = GameData.Load(App.ContentFolder);
        dungeon_step_data[] steps = [.. data.Rows<dungeon_step_data>().Values.Where(row => row is { Max_gain_gold: > 0, Ticket_item_meta_id: > 0 })];
        Assert.NotEmpty(steps);
        Assert.All(steps, row =>
        {
            // Throws if no shop sells the ticket, so the test also fails for a ticket without an
            // offer.
            int price = data.Rows<storeproduct_data>().Values.First(product => product.Item_meta_id == row.Ticket_item_meta_id).Price1_value;
            int more = Sum(data, RewardType_e.gold, row.Ticket_reward_meta_id) - Sum(data, RewardType_e.gold, row.Reward_meta_id);
            // The gain must exceed the price: with a ticket at 100 and a usual reward of 300 gold,
            // the ticket's reward needs at least 401.
            Assert.InRange(more, price + 1, int.MaxValue);
        });
    }

    [Fact]
    public void NobodyBuysAKeyBeforeItsDungeonOpens()
    {
        GameData data = GameData.Load(App.ContentFolder);
        Dictionary<int, int> levels = [];
        // Goes through the groups by rising level, so that TryAdd keeps the lowest level at which
        // an item is of use. A key shared by groups of level 10 and 20 is entered with 10.
        foreach (dungeongroup_data group in data.Rows<dungeongroup_data>().Values.OrderBy(group => group.Restraint_level))
        {
            foreach (int id in group.Dugeon_meta_ids.SelectMany(dungeon => data.Find<dungeon_data>(dungeon)!.Step_meta_ids))
            {
                dungeon_step_data step = data.Find<dungeon_step_data>(id)!;
                foreach (int item in (int[])[step.Need_item_meta_id, step.Ticket_item_meta_id, step.Magicstick_item_meta_id, step.Reward_show_item_meta_id])
                    levels.TryAdd(item, group.Restraint_level);
            }
        }
        // Ids of 0 also get into the levels, from steps that leave a field empty; the condition on
        // Item_meta_id keeps them out here.
        storeproduct_data[] products = [.. data.Rows<storeproduct_data>().Values
            .Where(row => row is { Price1_type: money_type_e.gold, Item_meta_id: > 0 } && levels.ContainsKey(row.Item_meta_id))];
        Assert.NotEmpty(products);
        Assert.All(products, row => Assert.InRange(row.Need_level_min, levels[row.Item_meta_id], int.MaxValue));
    }

    /// <summary>Returns how much of one type the rewards contain.</summary>
    static int Sum(GameData data, RewardType_e type, params int[] rewards) => rewards
        .SelectMany(reward => data.Find<reward_data>(reward)?.Reward_type_value_list ?? []).Where(entry => entry.Type == type).Sum(entry => entry.Value);
}
