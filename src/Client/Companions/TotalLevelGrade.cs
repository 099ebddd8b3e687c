using Ardo.Data;
using levelbonus_meta;

namespace Ardo.Companions;

/// <summary>The grade that the total level of all pets or vehicles has reached.</summary>
/// <param name="Reached">The reached grade; null if the total level is too low for the first grade.</param>
/// <param name="Number">The number of the reached grade, from 1; 0 if no grade is reached.</param>
/// <param name="Next">The next grade; null if the highest grade is reached.</param>
public readonly record struct TotalLevelGrade(bonus_info? Reached, int Number, bonus_info? Next)
{
    public const int VEHICLE = 89119001, PET = 89119002;

    /// <summary>Returns the grade for a total level; null if the table row doesn't exist.</summary>
    public static TotalLevelGrade? Of(int nLevelBonusMetaId, int nTotalLevel)
    {
        if (MetaTable.Instance.Get<levelbonus_data>(nLevelBonusMetaId) is not { } row) return null;
        List<bonus_info> steps = row.Bonus_info_list ?? [];
        int reached = steps.TakeWhile(step => step.Total_level <= nTotalLevel).Count();
        return new(steps.ElementAtOrDefault(reached - 1), reached, steps.ElementAtOrDefault(reached));
    }
}
