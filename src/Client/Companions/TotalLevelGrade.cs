using Ardo.Data;
using levelbonus_meta;

namespace Ardo.Companions;

/// <summary>Where the levels of all companions of a kind stand: the step that they have reached, its number, and the next one.</summary>
/// <param name="Reached">None before the first step.</param>
/// <param name="Number">How many are reached.</param>
/// <param name="Next">None after the last one.</param>
public readonly record struct TotalLevelGrade(bonus_info? Reached, int Number, bonus_info? Next)
{
    public const int VEHICLE = 89119001, PET = 89119002;

    /// <summary>Nothing when the tables have no such row.</summary>
    public static TotalLevelGrade? Of(int nLevelBonusMetaId, int nTotalLevel)
    {
        if (MetaTable.Instance.Get<levelbonus_data>(nLevelBonusMetaId) is not { } row) return null;
        List<bonus_info> steps = row.Bonus_info_list ?? [];
        int reached = steps.TakeWhile(step => step.Total_level <= nTotalLevel).Count();
        return new(steps.ElementAtOrDefault(reached - 1), reached, steps.ElementAtOrDefault(reached));
    }
}
