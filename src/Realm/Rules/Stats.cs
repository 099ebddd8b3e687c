using Ardo.Realm.Accounts;
using ability_meta;
using abilitygroup_meta;
using character_meta;
using characterlevel_meta;
using item_meta;
using unit_meta;

namespace Ardo.Realm.Rules;

/// <summary>A character's strength, from the tables of its level and class.</summary>
internal static class Stats
{
    public static abilitygroup_data Of(Character character, GameData data)
    {
        int? group = data.Find<characterlevel_data>(character.Level)?.Abilities?.Find(a => a.Character_meta_id == character.MetaId)?.Abilitygroup_meta_id
            ?? data.Find<unit_data>(data.Find<character_data>(character.MetaId)?.Unit_meta_id ?? 0)?.Abilitygroup_meta_id;
        // A group of its own defaults where the tables have none.
        return data.Find<abilitygroup_data>(group ?? 0) ?? new();
    }

    /// <summary>One figure for how strong somebody is: what the class and level give, and what the worn gear adds.</summary>
    public static int Power(Character character, GameData data)
    {
        abilitygroup_data own = Of(character, data);
        return own.Attackpower + (own.Defense / 4) + (own.Maxhp / 10) + character.Equips.Values
            .Select(id => character.Items.Find(item => item.Id == id)?.MetaId ?? 0)
            .Sum(item => data.Find<ability_data>(data.Find<item_data>(item)?.Basic_ability_meta_id ?? 0)?.Combat_power ?? 0);
    }

    public static int MaxHp(Character character, GameData data) => Math.Max(1, Of(character, data).Maxhp);
}
