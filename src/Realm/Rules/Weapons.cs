using character_meta;
using item_meta;
using weapon_meta;

namespace Ardo.Realm.Rules;

/// <summary>A character's two weapons: the one in use, and the one to which the character can switch.</summary>
static class Weapons
{
    const int Main = (int)EquipSlot_e.Weapon1, Second = (int)EquipSlot_e.Weapon2;

    /// <summary>Returns the weapon type of an item; 0 if it is no weapon.</summary>
    public static WeaponType_e KindOf(int itemMetaId, GameData data) =>
        data.Find<item_data>(itemMetaId) is { Equip_type: EquipType_e.Weapon } row ? data.Find<weapon_data>(row.Extra_value)?.Weapon_type ?? 0 : 0;

    /// <summary>Returns the type of the weapon in use. If the character wears no weapon, this is the first weapon type of its class.</summary>
    public static WeaponType_e InHand(Character character, GameData data) =>
        character.Items.Find(item => item.Id == character.Equips.GetValueOrDefault(Main)) is { } weapon
            ? KindOf(weapon.MetaId, data)
            : data.Find<character_data>(character.MetaId)?.Weapon_type1 ?? 0;

    /// <summary>Returns how much fighting spirit the character gains when hit, which depends on the weapon in use.</summary>
    public static int SpiritOfBlows(Character character, GameData data) =>
        character.Items.Find(character.Equips.GetValueOrDefault(Main)) is { } weapon && data.Find<item_data>(weapon.MetaId) is { } row
            ? data.Find<weapon_data>(row.Extra_value)?.Defence_spirit_gauge ?? 0 : 0;

    public static bool HasSecond(Character character) => character.Equips.ContainsKey(Second);

    /// <summary>Switches the two weapons. Returns false if the character has no second one.</summary>
    public static bool Swap(Character character)
    {
        if (!character.Equips.Remove(Second, out long second))
            return false;
        if (character.Equips.TryGetValue(Main, out long main))
            character.Equips[Second] = main;
        character.Equips[Main] = second;
        return true;
    }
}
