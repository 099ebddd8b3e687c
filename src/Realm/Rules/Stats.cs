using Ardo.Realm.Accounts;
using abilitygroup_meta;
using character_meta;
using characterlevel_meta;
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

    public static int MaxHp(Character character, GameData data) => Math.Max(1, Of(character, data).Maxhp);
}
