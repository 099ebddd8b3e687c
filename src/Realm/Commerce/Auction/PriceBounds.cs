using item_meta;
using reinforce_meta;
using transcend_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>
/// Limits the price of offered items: it must be close to the usual price, unless the item has been improved, and not above the maximum of its table row.
/// </summary>
static class PriceBounds
{
    /// <param name="usual">The usual price of an unimproved item of this type; 0 if unknown.</param>
    public static ResultCode_e? Check(double unitPrice, double usual, Item item, item_data row, GameData data)
    {
        if (unitPrice < usual * data.Config.auction_price_threshold_min_percent)
            return ResultCode_e.AUCTION_PRICE_MIN;
        int most = MostOf(item, row, data);
        double dear = usual > 0 && !Inventory.IsUpgraded(item) ? Math.Max(1, usual * data.Config.auction_price_threshold_max_percent) : double.MaxValue;
        return unitPrice > dear || (most > 0 && unitPrice > most) ? ResultCode_e.AUCTION_PRICE_MAX : null;
    }

    /// <summary>Returns the maximum price per item; 0 for no limit. Improved items may cost more.</summary>
    public static int MostOf(Item item, item_data row, GameData data)
    {
        long most = row.Tradable_max_price;
        if (most == 0)
            return 0;
        if (data.Find<transcend_data>(item.Transcend) is { } step)
            most = most * step.Tradable_max_price_rate / 10_000;
        if (item.ReinforceLevel > 0)
            most += data.Find<reinforce_data>(row.Reinforce_meta_id)?.Levelinfos?.Find(level => level.Level == item.ReinforceLevel)?.Tradable_max_price_add
                ?? 0;
        return (int)Math.Min(int.MaxValue, most);
    }
}
