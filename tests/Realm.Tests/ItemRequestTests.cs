/*
 * Plays one character against a running realm and compares the answers to its item requests with
 * the realm's own state. Each test hands over what it needs through the host, sends requests
 * through the client, and follows a success with a request that must be refused, so that a wrong
 * charge or a second reward would show. The helper that gives things looks up the character Anna
 * by name, so each test calls Play before it.
 */
using Ardo.Realm.Accounts;
using ardo_define;
using ardo_msg_inventory;
using money_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>Requests about items in the inventory: locking, selling, expanding and opening.</summary>
public sealed class ItemRequestTests : WorldHost
{
    [Fact]
    public void A_locked_thing_is_not_sold()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            long sword = Give(RealmHost.Sword);
            Assert.True(anna.Ask<sa_item_lock>(new cq_item_lock { Item_dbid = sword, Is_lock = true }).Is_lock);
            cq_items_sell sale = new() { Sell_items = [new() { Itemdbid = sword, ItemCount = 1 }] };
            Assert.Equal(ResultCode_e.ITEM_NOT_SELL, anna.Refused<sa_items_sell>(sale));
        }
    }

    [Fact]
    public void Places_cost_what_the_realm_says_and_end_somewhere()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Character character = Game.Accounts.FindCharacter("Anna")!;
            Game.Do(() => Game.Wallet.Earn(character, money_type_e.diamond, 120));
            Ardo.Wire.GameConstants.inventory rules = Game.Data.Config.inventory;
            // Pins the rules that the next numbers rest on: two steps add 2 × 10 places to 100 and
            // cost 2 × 50 of the 120 diamonds, which leaves 120 places and 20 diamonds.
            Assert.Equal((100, 10, 50), (character.BagSize, rules.expansion_inventory, rules.cost_add_inventory));
            Assert.Equal(120, anna.Ask<sa_inventory_expansion>(More(2)).Intentory_max_size);
            Assert.Equal((120, 20), (character.BagSize, character.Diamond));
            // These numbers of expansion steps are too expensive, too large, zero or negative, or would make the price overflow.
            foreach (int steps in (int[])[1, 9, 0, -1, int.MaxValue / 10])
                anna.Refused<sa_inventory_expansion>(More(steps));
            Assert.Equal((120, 20), (character.BagSize, character.Diamond));
        }

        static cq_inventory_expansion More(int steps) => new() { Type = inventory_expansion_type_e.item, Expansion_count = steps };
    }

    [Fact]
    public void A_parcel_gives_what_the_table_says_and_goes()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            long parcel = Give(RealmHost.Parcel);
            cq_randombox_item_open two = new() { Item_db_id = parcel, Open_count = 2 }, one = new() { Item_db_id = parcel, Open_count = 1 };
            // Only one parcel is held, so a request for two is refused as a whole, and the parcel
            // is still there for the next request.
            anna.Refused<sa_randombox_item_open>(two);
            sa_randombox_item_open found = anna.Ask<sa_randombox_item_open>(one);
            Assert.Equal([(RealmHost.Potion, 2)], found.Reward_items.Select(item => (item.Item_meta_id, item.Item_count)));
            Assert.Equal([(RewardType_e.exp, 120), (RewardType_e.gold, 7)], found.Asset_rewards.Select(asset => (asset.Reward_type, asset.Value)));
            anna.Refused<sa_randombox_item_open>(one);
        }
    }

    long Give(int thing) => Give(Find("Anna"), thing);
}
