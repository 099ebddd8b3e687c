using character_meta;
using item_meta;
using weapon_meta;

namespace Ardo.Realm.Rules;

/// <summary>The two weapons of a character: one in the hand, one at the ready.</summary>
static class Weapons
{
    const int Main = (int)EquipSlot_e.Weapon1, Second = (int)EquipSlot_e.Weapon2;

    /// <summary>0 for what is no weapon.</summary>
    public static WeaponType_e KindOf(int itemMetaId, GameData data) =>
        data.Find<item_data>(itemMetaId) is { Equip_type: EquipType_e.Weapon } row ? data.Find<weapon_data>(row.Extra_value)?.Weapon_type ?? 0 : 0;

    /// <summary>Whoever holds nothing fights as with the first weapon of his class.</summary>
    public static WeaponType_e InHand(Character character, GameData data) =>
        character.Items.Find(item => item.Id == character.Equips.GetValueOrDefault(Main)) is { } weapon
            ? KindOf(weapon.MetaId, data)
            : data.Find<character_data>(character.MetaId)?.Weapon_type1 ?? 0;

    /// <summary>What a blow that its bearer takes kindles.</summary>
    public static int SpiritOfBlows(Character character, GameData data) =>
        character.Items.Find(character.Equips.GetValueOrDefault(Main)) is { } weapon && data.Find<item_data>(weapon.MetaId) is { } row
            ? data.Find<weapon_data>(row.Extra_value)?.Defence_spirit_gauge ?? 0 : 0;

    public static bool HasSecond(Character character) => character.Equips.ContainsKey(Second);

    /// <summary>False for who has no second one.</summary>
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
