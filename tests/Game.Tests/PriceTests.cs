using Ardo.Realm.Rules;
using item_meta;
using money_meta;
using storeproduct_meta;

namespace Ardo;

/// <summary>Prices in the game data: what can be bought must not be sold at a profit.</summary>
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
            int most = Math.Max(row.Item_count_min, row.Item_count_max);
            Assert.InRange((data.Find<item_data>(row.Item_meta_id)?.Sell_price ?? 0) * TRADERS_SHARE * most, 0, row.Price1_value);
        });
    }
}
