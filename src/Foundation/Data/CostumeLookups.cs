using ardo_define;
using ardo_msg_inventory;
using character_meta;
using costume_meta;
using costumeCollection_meta;
using item_meta;

namespace Ardo.Data;

/// <summary>Searches costume data. A costume has an item for each equipment type that it covers.</summary>
public static partial class CostumeLookups
{
    /// <summary>The equipment types that a costume can cover, in search order.</summary>
    public static readonly EquipType_e[] COSTUME_TYPES =
        [EquipType_e.Weapon, EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Wing, EquipType_e.Chair];

    /// <summary>Returns the item of a costume for an equipment type; 0 if there is none.</summary>
    public static int GetCostumeItemMetaId(costume_data? costumeMeta, EquipType_e eEquipPositionType) =>
        costumeMeta is null ? 0 : eEquipPositionType switch
        {
            EquipType_e.Helmet => costumeMeta.Item_meta_helmet_id,
            EquipType_e.Armour => costumeMeta.Item_meta_armour_id,
            EquipType_e.Shoes => costumeMeta.Item_meta_shoes_id,
            EquipType_e.Weapon => costumeMeta.Item_meta_weapon_id != 0 ? costumeMeta.Item_meta_weapon_id : costumeMeta.Item_meta_weapon_id2,
            EquipType_e.Wing => costumeMeta.Item_meta_wing_id,
            EquipType_e.Chair => costumeMeta.Item_meta_chair_id,
            _ => 0,
        };

    public static int GetCostumeItemMetaId(costume_data? costumeMeta, int nIndex) => GetCostumeItemMetaId(costumeMeta, (EquipType_e)nIndex);

    /// <summary>Returns the item of a costume for a slot. Weapons have two slots.</summary>
    public static int GetCostumeItemMetaId(costume_data? costumeMeta, costume_equip_index_e eCostumeEquipIndex) =>
        costumeMeta is null ? 0 : eCostumeEquipIndex switch
        {
            costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1 => costumeMeta.Item_meta_weapon_id,
            costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2 => costumeMeta.Item_meta_weapon_id2,
            _ => GetCostumeItemMetaId(costumeMeta, GetCostumeEquipPosition(eCostumeEquipIndex)),
        };

    /// <summary>Returns the item that represents the costume, for example by its icon.</summary>
    public static int GetCostumeItemMetaId(costume_data? costumeMeta) =>
        GetCostumeItemMetaId(costumeMeta, GetCostumeEquipPositionType(costumeMeta));

    public static int GetCostumeItemMetaId(int nCostumeMetaID) =>
        GetCostumeItemMetaId(MetaTable.Instance.Get<costume_data>(nCostumeMetaID));

    /// <summary>Returns the last equipment type in <see cref="COSTUME_TYPES"/> for which the costume has an item.</summary>
    public static EquipType_e GetCostumeEquipPositionType(costume_data? costumeMeta) =>
        COSTUME_TYPES.LastOrDefault(place => GetCostumeItemMetaId(costumeMeta, place) != 0, EquipType_e.Helmet);

    /// <summary>Returns the slot of a costume for the player's own character.</summary>
    public static costume_equip_index_e GetCostumeTypeFromCostumeMeta(costume_data? costumeMeta) => GetCostumeTypeFromCostumeMeta(costumeMeta, 0);

    /// <summary>
    /// Returns the slot of a costume for a character; id 0 is the player's own character. The first weapon slot is for the weapon type that comes first in the
    /// class's data.
    /// </summary>
    public static costume_equip_index_e GetCostumeTypeFromCostumeMeta(costume_data? costumeMeta, int nCharacterMetaId)
    {
        if (nCharacterMetaId == 0) nCharacterMetaId = DataManager.Instance.Player?.UnitMetaData.Unit_ex_meta_id ?? 0;
        EquipType_e place = GetCostumeEquipPositionType(costumeMeta);
        if (place != EquipType_e.Weapon) return GetCostumeEquipIndex(place);
        WeaponType_e? kind = Item.WeaponOf(MetaTable.Instance.Get<item_data>(GetCostumeItemMetaId(costumeMeta, place)))?.Weapon_type;
        return kind is not null && kind == MetaTable.Instance.Get<character_data>(nCharacterMetaId)?.Weapon_type1
            ? costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1 : costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2;
    }

    /// <summary>Whether a costume of this type blocks a slot.</summary>
    public static bool IsLimitCostume(costume_type_e eType, costume_equip_index_e eEquipIndex) => eEquipIndex switch
    {
        costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1 or costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2 =>
            eType == costume_type_e.all,
        costume_equip_index_e.COSTUME_HELMET_INDEX or costume_equip_index_e.COSTUME_SHOES_INDEX =>
            eType is costume_type_e.all or costume_type_e.all_not_weapon,
        _ => false,
    };

    /// <summary>Returns the icon that distinguishes single parts from whole sets.</summary>
    public static string GetCostumeTypeSpriteName(costume_data? costumeMeta) =>
        costumeMeta is null ? "" : costumeMeta.Type == costume_type_e.part ? "icon_category1" : "icon_category2";

    /// <summary>Returns the item that represents an entry of a collection.</summary>
    public static item_data? GetItemMetaFromCollectionInfo(collections_data collectionData)
    {
        int id = collectionData.Collection_id;
        return MetaTable.Instance.Get<item_data>(collectionData.Collection_type switch
        {
            collectionType_e.costume => GetCostumeItemMetaId(id),
            collectionType_e.Item => id,
            collectionType_e.vehicle => MetaTable.Instance.Get<vehicle_meta.vehicle_data>(id)?.Item_meta_link ?? 0,
            collectionType_e.pet => MetaTable.Instance.Get<pet_meta.pet_data>(id)?.Item_meta_link ?? 0,
            collectionType_e.Itempath => MetaTable.Instance.Get<itempathgroup_meta.itempathgroup_data>(id)?.Item_meta_ids?.FirstOrDefault() ?? 0,
            _ => 0,
        });
    }
}
