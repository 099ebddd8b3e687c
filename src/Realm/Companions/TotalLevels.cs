using levelbonus_meta;

namespace Ardo.Realm.Companions;

/// <summary>Bonuses for the total level of all pets or all vehicles of a character.</summary>
static class TotalLevels
{
    public const int Mounts = 89119001, Pets = 89119002;

    /// <summary>Returns the ability of the highest step reached; 0 for none.</summary>
    public static int AbilityOf(int kind, int levels, GameData data) =>
        (data.Find<levelbonus_data>(kind)?.Bonus_info_list ?? []).TakeWhile(step => step.Total_level <= levels).LastOrDefault()?.Ability_meta_id ?? 0;
}
