/*
 * Lists the equipment shop and buys from it through a test client, with five helmets made for this
 * test. The constructor adds the items, the shelf and one product per item to the host's data. The
 * test then changes Anna's level inside Game.Do and asks for the list again.
 */
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg_area;
using item_meta;
using money_meta;
using result_code;
using store_meta;
using storeproduct_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The equipment shop offers items for the player's class, for the present level and the next one.</summary>
public sealed class EquipmentShopTests : WorldHost
{
    const int Shelf = 1;

    public EquipmentShopTests()
    {
        GameData data = Host.Settings.Data!;
        data.With(
            Cap(801, JobType_e.Warrior, 1),
            Cap(802, JobType_e.Warrior, 6),
            Cap(803, JobType_e.Warrior, 12),
            Cap(804, JobType_e.Warrior, 18),
            Cap(805, JobType_e.Archer, 1),
            new store_data { Meta_id = Shelf, Type = store_category_e.equipment });
        // Products get the ids of their items, 801 to 805, so the ids in the shop's answer can be
        // read as items.
        data.With(Enumerable.Range(801, 5).Select(Offer));
    }

    [Fact]
    public void Each_class_sees_what_fits_now_and_what_comes_next()
    {
        using TestClient anna = Play("Anna");
        Assert.Equal([801, 802], Offers());
        // Level 13 is past the helmet for 12 and short of the one for 18, hence 803 and 804.
        Game.Do(() => Game.Accounts.FindCharacter("Anna")!.Level = 13);
        Assert.Equal([803, 804], Offers());

        // An item of another class can't be bought, even if a client asks for it.
        Game.Do(() => Game.Wallet.Earn(Game.Accounts.FindCharacter("Anna")!, money_type_e.gold, 100));
        // With 100 gold earned and a price of 10, a lack of money can't be the reason for the
        // refusal.
        Assert.Equal(ResultCode_e.STORE_CONDITION_ERROR,
            anna.Refused<sa_buy_product>(new cq_buy_product { Product_instance_id = 805, Buy_count = 1, Price1_value = 10 }));

        // Sorted, so that the test doesn't depend on the order in which the products are listed.
        List<int> Offers() =>
            [.. anna.Ask<sa_store_product_list>(new cq_store_product_list { Category = (int)store_category_e.equipment }).Product_list
                .Select(product => product.Storeproduct_meta_id).Order()];
    }

    static item_data Cap(int id, JobType_e job, short level) =>
        new() { Meta_id = id, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Helmet, JobType = job, Use_limit_level = level, StackCount = 1 };

    static storeproduct_data Offer(int item) =>
        new() { Meta_id = item, Store_meta_id = Shelf, Item_meta_id = item, Price1_type = money_type_e.gold, Price1_value = 10, Visible = true };
}
