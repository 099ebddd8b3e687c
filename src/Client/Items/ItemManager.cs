using Ardo.Data;
using ardo_define;
using item_meta;
using itempath_meta;
using weapon_meta;

namespace Ardo.Items;

/// <summary>
/// Manages single items: finds, changes, equips and uses them, and returns related table rows. <see cref="Data.Item"/> holds the data; <see
/// cref="InventoryManager"/> manages the inventory as a whole.
/// </summary>
public sealed partial class ItemManager : Singleton<ItemManager>
{
    const string FEMALE = "_female";

    /// <summary>Returns the item's weapon row; null if it isn't a weapon.</summary>
    public static weapon_data? GetWeaponMeta(item_data? itemMeta) => Data.Item.WeaponOf(itemMeta);

    /// <summary>Returns the path of the item's model. Clothes have one for each sex.</summary>
    public static string GetResPath(item_data? itemMeta, sex_e eSex)
    {
        string path = (Paths(itemMeta)?.Resource_path ?? "").Trim();
        if (eSex != sex_e.female || itemMeta is null || !CheckResSex(itemMeta)) return path;
        (int third, int fifth) = (Slash(path, 3), Slash(path, 5));
        return third < 0 || fifth < 0 ? path : $"{path[..third]}{FEMALE}{path[third..fifth]}{FEMALE}{path[fifth..]}{FEMALE}";
    }

    static bool CheckResSex(item_data itemMeta) =>
        (int)itemMeta.Item_type is 1 or 2 && itemMeta.Equip_type is EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes;

    static _PathInfo? Paths(item_data? itemMeta) =>
        itemMeta is null ? null : MetaTable.Instance.Get<itempath_data>(itemMeta.Itempath_meta_id)?.Path_infos?.FirstOrDefault();

    static int Slash(string path, int count)
    {
        int at = -1;
        for (int i = 0; i < count; i++)
            if ((at = path.IndexOf('/', at + 1)) < 0) return -1;
        return at;
    }
}
