using levelbonus_meta;

namespace Ardo.Realm.Companions;

/// <summary>What all companions of a kind give together, once their levels add up to enough.</summary>
static class TotalLevels
{
    public const int Mounts = 89119001, Pets = 89119002;

    /// <summary>The abilities of the last step that is reached; 0 before the first one.</summary>
    public static int AbilityOf(int kind, int levels, GameData data) =>
        (data.Find<levelbonus_data>(kind)?.Bonus_info_list ?? []).TakeWhile(step => step.Total_level <= levels).LastOrDefault()?.Ability_meta_id ?? 0;
}
