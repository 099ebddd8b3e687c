using item_meta;
using result_code;

namespace Ardo.Wire;

/// <summary>An item that its owner wants to offer in the auction house.</summary>
/// <param name="Row">The item's row; null for an unknown item.</param>
/// <param name="TradeCount">How often the item has been sold in the auction house.</param>
/// <param name="IsInUse">Whether the item can't be sold because it is worn, fitted into another item, locked or otherwise in use.</param>
public readonly record struct AuctionCandidate(item_data? Row, int TradeCount, bool IsInUse)
{
    /// <summary>Why the item can't be offered; null if it can.</summary>
    public ResultCode_e? Problem =>
        Row is not { Tradable_count: not 0 and var most } || IsInUse ? ResultCode_e.AUCTION_CANNOT_TRADE_THAT
        : most > 0 && TradeCount >= most ? ResultCode_e.AUCTION_TRADABLE_COUNT_OVER
        : null;
}
