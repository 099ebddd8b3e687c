using Ardo.Wire;
using item_meta;
using reinforce_meta;
using transcend_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>
/// Limits the price of offered items: not far below the usual price, not above the item's maximum, and not far above the usual price unless the item has been
/// improved.
/// </summary>
static class PriceBounds
{
    /// <param name="usual">The usual price of an unimproved item of this type; 0 if unknown.</param>
    public static ResultCode_e? Check(double unitPrice, double usual, Item item, item_data row, GameData data)
    {
        if (unitPrice < usual * data.Config.auction_price_threshold_min_percent)
            return ResultCode_e.AUCTION_PRICE_MIN;
        int most = AuctionPrices.MaximumOf(
            row, data.Find<transcend_data>(item.Transcend), data.Find<reinforce_data>(row.Reinforce_meta_id), item.ReinforceLevel);
        double dear = usual > 0 && !Inventory.IsUpgraded(item) ? Math.Max(1, usual * data.Config.auction_price_threshold_max_percent) : double.MaxValue;
        return unitPrice > dear || (most > 0 && unitPrice > most) ? ResultCode_e.AUCTION_PRICE_MAX : null;
    }
}
