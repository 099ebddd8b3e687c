using itemgrowth_meta;

namespace Ardo.Wire;

/// <summary>The growth of socket items by experience, and its price.</summary>
public static class SocketItemGains
{
    const int Rounded = 100;

    /// <summary>
    /// Returns a socket item's state after it has got more experience: its item ID, its experience, the price, and whether it can't get any more. <paramref
    /// name="growthOf"/> returns the growth row of an item; null if the item doesn't grow.
    /// </summary>
    public static (int Kind, int Exp, int Price, bool Full) Grow(int kind, int exp, long added, Func<int, itemgrowth_data?> growthOf)
    {
        (long left, long price, bool last, bool full) = (exp + added, -Share(exp, growthOf(kind)), false, false);
        for (itemgrowth_data? step = growthOf(kind); step is not null; step = growthOf(kind))
        {
            last = step.Complete_item_meta_id == 0;
            if (last)
                break;
            price += Share(Math.Min(left, step.Max_exp), step);
            // The next step also needs a material, so experience alone can't take the item further.
            full = left >= step.Max_exp && step.Need_material_item_meta_id != 0;
            if (left < step.Max_exp || full)
            {
                left = Math.Min(left, step.Max_exp);
                break;
            }
            (kind, left) = (step.Complete_item_meta_id, left - step.Max_exp);
        }
        return (kind, last ? 0 : (int)left, last ? (int)price : Math.Max(Rounded, (int)price / Rounded * Rounded), last || full);
    }

    /// <summary>Returns the price for a part of a growth step.</summary>
    static long Share(long exp, itemgrowth_data? step) => step is { Max_exp: > 0 } ? exp * step.Gold_value / step.Max_exp : 0;
}
