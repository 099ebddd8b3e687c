using item_meta;
using pet_meta;

namespace Ardo.Realm.Companions;

/// <summary>Reads the tables about a pet and adds its experience.</summary>
static class PetGrowth
{
    /// <summary>Returns null for any item that isn't an adult pet.</summary>
    public static pet_data? RowOf(Item? item, GameData data) =>
        data.Find<item_data>(item?.MetaId ?? 0) is { Item_type: ItemType_e.PetDog or ItemType_e.PetCat } row ? data.Find<pet_data>(row.Extra_value) : null;

    public static int LevelOf(Item pet) => CompanionExperience.LevelOf(pet);

    /// <summary>Returns the ability of the pet's level; 0 for none.</summary>
    public static int AbilityOf(Item pet, GameData data) =>
        RowOf(pet, data)?.Pet_levels is { Count: > 0 } levels ? levels[Math.Min(LevelOf(pet), levels.Count) - 1].Ability_meta_id : 0;

    /// <summary>Returns the maximum experience of a pet, that of its last level.</summary>
    public static int MostOf(pet_data row) => row.Pet_levels is [.., var last] ? last.Max_exp : 0;

    public static void Learn(Item pet, pet_data row, long experience) =>
        CompanionExperience.Learn(pet, [.. (row.Pet_levels ?? []).Select(level => level.Max_exp)], MostOf(row), experience);

    /// <summary>Returns the active pet: the selected one, or else the first that has a name and isn't exploring; null for none.</summary>
    public static Item? PresentOf(Character character, GameData data) =>
        character.Items.Find(character.PetId) is { } chosen && RowOf(chosen, data) is not null
            ? chosen : character.Items.Find(item => item.SubName.Length > 0 && item.ExploreId == 0 && RowOf(item, data) is not null);

    /// <summary>Returns the number of the character's pets, baby pets included.</summary>
    public static int CountOf(Character character, GameData data) => character.Items
        .Where(item => data.Find<item_data>(item.MetaId)?.Item_type is ItemType_e.PetBaby or ItemType_e.PetDog or ItemType_e.PetCat).Sum(item => item.Count);
}
