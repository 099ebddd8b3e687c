using itemgrowth_meta;

namespace Ardo.Wire;

/// <summary>How jewels grow by experience, and what that costs.</summary>
public static class SocketItemGains
{
    const int Rounded = 100;

    /// <summary>What becomes of a jewel that gets so much experience, and what it costs. It is full where nothing more goes in.</summary>
    /// <param name="kind">Its item.</param>
    /// <param name="exp">What it has.</param>
    /// <param name="added">What comes to that.</param>
    /// <param name="growthOf">The step of each kind; none for what doesn't grow.</param>
    public static (int Kind, int Exp, int Price, bool Full) Grow(int kind, int exp, long added, Func<int, itemgrowth_data?> growthOf)
    {
        (long left, long price, bool last, bool full) = (exp + added, -Share(exp, growthOf(kind)), false, false);
        for (itemgrowth_data? step = growthOf(kind); step is not null; step = growthOf(kind))
        {
            last = step.Complete_item_meta_id == 0;
            if (last)
                break;
            price += Share(Math.Min(left, step.Max_exp), step);
            // It waits where a step needs more than experience.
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

    /// <summary>What a part of a step costs.</summary>
    static long Share(long exp, itemgrowth_data? step) => step is { Max_exp: > 0 } ? exp * step.Gold_value / step.Max_exp : 0;
}
