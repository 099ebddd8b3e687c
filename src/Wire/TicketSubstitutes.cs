using storeproduct_meta;

namespace Ardo.Wire;

/// <summary>Tickets that somebody lacks for a draw are paid in another money, where the product says so.</summary>
public static class TicketSubstitutes
{
    public static bool MayBePaid(storeproduct_data product) => product is { Exchange_type: not 0, Exchange_cost: > 0 };

    /// <summary>What somebody pays in tickets, and what instead of those that he lacks.</summary>
    public static (long Tickets, long Instead) PriceOf(storeproduct_data product, long price, long owned)
    {
        long missing = MayBePaid(product) ? Math.Max(0, price - owned) : 0;
        return (price - missing, missing * product.Exchange_cost);
    }
}
