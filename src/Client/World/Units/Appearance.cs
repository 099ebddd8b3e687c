using Ardo.Data;
using ardo_define;
using ardo_msg_inventory;
using costume_meta;
using item_meta;

namespace Ardo.World;

/// <summary>Decides what a character looks like: combines equipment, costumes and default clothes to one item for each position on the body.</summary>
public static class Appearance
{
    /// <summary>The number of positions on the body.</summary>
    public const int EQUIP_POSITIONS = (int)EquipType_e._END;

    /// <summary>Special values in the list of positions: nothing selected, hidden by another costume, and keep what is attached.</summary>
    const int FREE = 0, COVERED = 1, KEPT = -1;

    const int MAIN_WEAPON_SLOT = 1, SECOND_WEAPON_SLOT = 2;

    /// <summary>Attaches everything visible to a character's body. Without data about costumes the character wears the default clothes of the class.</summary>
    public static void OnSetParts(
        UnitParts parts, List<Equip_Item_Info2>? equipList, UnitData.CostumeEquipInfo? equipCostume, sex_e eSex, int CharacterMetaID,
        bool bUseSystemCostume, bool bViewChair)
    {
        int[] items = new int[EQUIP_POSITIONS];
        OnSetCostume(equipCostume, equipList, items, bUseSystemCostume);
        if (equipCostume?.GetEmptyCostume() != false) OnSetEquip(equipList, items);
        if (equipCostume is null)
            OnSetDefault(MetaTable.Instance.GetCharacterDefaultEquipItems(CharacterMetaID), bDisableHelment: false, items);
        OnSetAttach(parts, items);
        for (EquipType_e position = 0; position < EquipType_e._END; position++)
        {
            if (position == EquipType_e.Chair && !bViewChair) continue;
            int item = items[(int)position];
            if (item > COVERED) parts.SetPartsItem(item, eSex);
            else if (item != KEPT) parts.RemovePartsItem(position);
        }
    }

    /// <summary>Returns the weapon in the main hand; null if there is none or it is unknown.</summary>
    public static item_data? GetWeaponItemMeta(List<Equip_Item_Info2>? equipList) =>
        MetaTable.Instance.Get<item_data>(equipList?.Find(worn => worn.Index == MAIN_WEAPON_SLOT)?.Item_meta_id ?? 0);

    /// <summary>Whether something is attached at this position of the body.</summary>
    public static bool GetAttachPart(UnitParts parts, EquipType_e equipPositionType_E) =>
        parts.GetAttachItem()?.ContainsKey(equipPositionType_E) == true;

    /// <summary>Writes the costumes that are worn into the list of positions.</summary>
    public static void OnSetCostume(
        UnitData.CostumeEquipInfo? equipCostume, List<Equip_Item_Info2>? equipList, int[] items, bool bUseSystemCostume)
    {
        if (equipCostume is not { } worn) return;
        item_data? mainWeapon = GetWeaponItemMeta(equipList);
        // A character whose weapon is unknown still wears his other costumes.
        bool unarmed = equipList is { Count: > 0 } && mainWeapon is null;
        if (!unarmed && OnSetCostume(mainWeapon, worn.m_equip_weapon, items)) OnSetCostume(mainWeapon, worn.m_equip_weapon2, items);
        bool system = worn.SystemCostume && bUseSystemCostume && worn.m_equip_System != 0;
        ReadOnlySpan<int> rest = system
            ? [worn.m_Defaultequip_helmet, worn.m_equip_System]
            : [worn.m_equip_helmet, worn.m_equip_armour, worn.m_equip_shoes, worn.m_equip_wing, worn.m_equip_chair];
        foreach (int costume in rest) OnSetCostume(mainWeapon, costume, items);
    }

    /// <summary>Writes a costume into the list. If it is a weapon of another type than the equipped weapon, changes nothing and returns true.</summary>
    public static bool OnSetCostume(item_data? mainWeaponMeta, int CostumeMetaID, int[] items)
    {
        if (MetaTable.Instance.Get<item_data>(CostumeMetaID) is not { } item) return false;
        if (mainWeaponMeta is not null && item.Equip_type == EquipType_e.Weapon && item.Extra_value != mainWeaponMeta.Extra_value)
            return true;
        items[(int)item.Equip_type] = CostumeMetaID;
        return false;
    }

    /// <summary>Writes a costume into the list, and marks the other positions that it covers.</summary>
    public static void OnSetCostumePart(costume_data? costumeMeta, item_data? mainWeaponMeta, int[] items, bool bUseSystemCostume)
    {
        if (costumeMeta is null) return;
        EquipType_e position = CostumeLookups.GetCostumeEquipPositionType(costumeMeta);
        int item = CostumeLookups.GetCostumeItemMetaId(costumeMeta, position);
        bool mustFit = position == EquipType_e.Weapon && (!bUseSystemCostume || items[(int)EquipType_e.Armour] > FREE);
        if (mustFit && MetaTable.Instance.Get<item_data>(item)?.Extra_value != mainWeaponMeta?.Extra_value) return;
        items[(int)position] = item;
        ReadOnlySpan<EquipType_e> covered = costumeMeta.Type switch
        {
            costume_type_e.armourandShoes => [EquipType_e.Armour, EquipType_e.Shoes],
            costume_type_e.all_not_weapon => [EquipType_e.Helmet, EquipType_e.Shoes],
            costume_type_e.all => [EquipType_e.Helmet, EquipType_e.Shoes, EquipType_e.Weapon],
            _ => [],
        };
        foreach (EquipType_e place in covered) items[(int)place] = COVERED;
    }

    /// <summary>Fills free positions with equipment. The second weapon is never visible.</summary>
    public static void OnSetEquip(List<Equip_Item_Info2>? equipList, int[] items)
    {
        foreach (Equip_Item_Info2 worn in equipList ?? [])
            if (worn.Index != SECOND_WEAPON_SLOT
                && Item.item_metaConstants.s_equip_index_type.TryGetValue(worn.Index, out EquipType_e position))
                Fill(items, position, worn.Item_meta_id);
    }

    /// <summary>Fills free positions with default clothes. If the player hides his helmet, its position counts as free, too.</summary>
    public static void OnSetDefault(IEnumerable<int>? defaultEquip, bool bDisableHelment, int[] items)
    {
        if (bDisableHelment && items[(int)EquipType_e.Helmet] > COVERED) items[(int)EquipType_e.Helmet] = KEPT;
        foreach (int id in defaultEquip ?? [])
            if (MetaTable.Instance.Get<item_data>(id) is { } item) Fill(items, item.Equip_type, item.Meta_id);
    }

    /// <summary>Keeps what is attached at positions for which there is neither equipment nor a costume.</summary>
    public static void OnSetAttach(UnitParts parts, int[] items)
    {
        for (EquipType_e position = 0; position < EquipType_e._END; position++)
        {
            bool dressed =
                position is EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes or EquipType_e.Weapon or EquipType_e.Wing;
            if (!dressed && items[(int)position] == FREE && GetAttachPart(parts, position)) items[(int)position] = KEPT;
        }
    }

    static void Fill(int[] items, EquipType_e position, int item)
    {
        if (items[(int)position] < COVERED) items[(int)position] = item;
    }
}
