using item_meta;
using pet_meta;

namespace Ardo.Realm.Companions;

/// <summary>What the tables say of a pet, and how it grows.</summary>
static class PetGrowth
{
    /// <summary>Null for everything that isn't a grown pet.</summary>
    public static pet_data? RowOf(Item? item, GameData data) =>
        data.Find<item_data>(item?.MetaId ?? 0) is { Item_type: ItemType_e.PetDog or ItemType_e.PetCat } row ? data.Find<pet_data>(row.Extra_value) : null;

    public static int LevelOf(Item pet) => CompanionExperience.LevelOf(pet);

    /// <summary>What it gives at its level.</summary>
    public static int AbilityOf(Item pet, GameData data) =>
        RowOf(pet, data)?.Pet_levels is { Count: > 0 } levels ? levels[Math.Min(LevelOf(pet), levels.Count) - 1].Ability_meta_id : 0;

    /// <summary>The experience of the last level; there it stops.</summary>
    public static int MostOf(pet_data row) => row.Pet_levels is [.., var last] ? last.Max_exp : 0;

    public static void Learn(Item pet, pet_data row, long experience) =>
        CompanionExperience.Learn(pet, [.. (row.Pet_levels ?? []).Select(level => level.Max_exp)], MostOf(row), experience);

    /// <summary>The pet that goes along: the chosen one, or the first that the character has got.</summary>
    public static Item? PresentOf(Character character, GameData data) =>
        character.Items.Find(character.PetId) is { } chosen && RowOf(chosen, data) is not null
            ? chosen : character.Items.Find(item => item.ExploreId == 0 && RowOf(item, data) is not null);

    /// <summary>How many the character keeps, young ones too.</summary>
    public static int CountOf(Character character, GameData data) => character.Items
        .Where(item => data.Find<item_data>(item.MetaId)?.Item_type is ItemType_e.PetBaby or ItemType_e.PetDog or ItemType_e.PetCat).Sum(item => item.Count);
}
