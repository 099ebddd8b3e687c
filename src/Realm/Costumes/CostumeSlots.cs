using ardo_msg_inventory;
using character_meta;
using costume_meta;
using item_meta;
using weapon_meta;

namespace Ardo.Realm.Costumes;

/// <summary>Which slot a costume takes, and which costumes can be worn together.</summary>
static class CostumeSlots
{
    static readonly costume_equip_index_e[] s_underCostumes =
        [costume_equip_index_e.COSTUME_HELMET_INDEX, costume_equip_index_e.COSTUME_SHOES_INDEX];

    static readonly costume_equip_index_e[] s_weapons =
        [costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1, costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2];

    /// <summary>Returns the slot of a costume. If a costume has several parts, the part that comes first in the order below decides.</summary>
    public static costume_equip_index_e SlotOf(costume_data row, Character character, GameData data) =>
        row.Item_meta_chair_id != 0 ? costume_equip_index_e.COSTUME_CHAIR_INDEX
        : row.Item_meta_wing_id != 0 ? costume_equip_index_e.COSTUME_WING_INDEX
        : row.Item_meta_shoes_id != 0 ? costume_equip_index_e.COSTUME_SHOES_INDEX
        : row.Item_meta_armour_id != 0 ? costume_equip_index_e.COSTUME_ARMOUR_INDEX
        : row.Item_meta_helmet_id != 0 ? costume_equip_index_e.COSTUME_HELMET_INDEX
        : IsFirstWeapon(row, character, data) ? costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1 : costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2;

    /// <summary>Whether a table row applies to the character; 0 stands for all classes.</summary>
    public static bool IsFor(int characterMetaId, Character character) => characterMetaId == 0 || characterMetaId == character.MetaId;

    /// <summary>Whether the costumes can be worn together: each in its own slot, and none in a slot that another one covers.</summary>
    public static bool GoesTogether(Dictionary<int, int> worn, Character character, GameData data)
    {
        foreach ((int slot, int costume) in worn)
        {
            if (data.Find<costume_data>(costume) is not { } row || (int)SlotOf(row, character, data) != slot || !IsFor(row.Character_meta_id, character))
                return false;
            if (Covered(row.Type).Any(place => worn.ContainsKey((int)place)))
                return false;
        }
        return true;
    }

    /// <summary>Returns the slots that a full costume covers besides its own.</summary>
    public static IEnumerable<costume_equip_index_e> Covered(costume_type_e type) => type switch
    {
        costume_type_e.all => [.. s_underCostumes, .. s_weapons],
        costume_type_e.all_not_weapon => s_underCostumes,
        _ => [],
    };

    static bool IsFirstWeapon(costume_data row, Character character, GameData data)
    {
        int item = row.Item_meta_weapon_id != 0 ? row.Item_meta_weapon_id : row.Item_meta_weapon_id2;
        return data.Find<weapon_data>(data.Find<item_data>(item)?.Extra_value ?? 0) is { } weapon
            && weapon.Weapon_type == data.Find<character_data>(character.MetaId)?.Weapon_type1;
    }
}
