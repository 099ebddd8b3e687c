using storeproduct_meta;

namespace Ardo.Wire;

/// <summary>Replaces missing tickets for a gacha with another currency, if the product allows it.</summary>
public static class TicketSubstitutes
{
    public static bool MayBePaid(storeproduct_data product) => product is { Exchange_type: not 0, Exchange_cost: > 0 };

    /// <summary>Returns the number of tickets to pay, and the amount of the other currency that replaces the missing tickets.</summary>
    public static (long Tickets, long Instead) PriceOf(storeproduct_data product, long price, long owned)
    {
        long missing = MayBePaid(product) ? Math.Max(0, price - owned) : 0;
        return (price - missing, missing * product.Exchange_cost);
    }
}
