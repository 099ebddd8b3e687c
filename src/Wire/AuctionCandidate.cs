using item_meta;
using result_code;

namespace Ardo.Wire;

/// <summary>A thing that its owner would like to offer in the auction house.</summary>
/// <param name="Row">None for a thing that nobody knows.</param>
/// <param name="TradeCount">How often it has been sold there.</param>
/// <param name="IsInUse">It is worn, fitted into something, locked, on its way, or somebody else's in part.</param>
public readonly record struct AuctionCandidate(item_data? Row, int TradeCount, bool IsInUse)
{
    /// <summary>What speaks against it; none if nothing does.</summary>
    public ResultCode_e? Problem =>
        Row is not { Tradable_count: not 0 and var most } || IsInUse ? ResultCode_e.AUCTION_CANNOT_TRADE_THAT
        : most > 0 && TradeCount >= most ? ResultCode_e.AUCTION_TRADABLE_COUNT_OVER
        : null;
}
