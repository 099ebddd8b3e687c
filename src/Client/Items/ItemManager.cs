using Ardo.Data;
using ardo_define;
using item_meta;
using itempath_meta;
using weapon_meta;

namespace Ardo.Items;

/// <summary>
/// One thing: ask here to find, change, wear or use it, and for what its row leads to. <see cref="Data.Item"/> keeps the things, and for the bag as a
/// whole there is <see cref="InventoryManager"/>.
/// </summary>
public sealed partial class ItemManager : Singleton<ItemManager>
{
    const string FEMALE = "_female";

    /// <summary>The weapon row of an item, none when it is no weapon.</summary>
    public static weapon_data? GetWeaponMeta(item_data? itemMeta) => Data.Item.WeaponOf(itemMeta);

    /// <summary>Where the item's model lies; clothes have one for each sex.</summary>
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
