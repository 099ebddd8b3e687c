using Ardo.Assets;
using Ardo.Data;
using ardo_define;
using item_meta;

namespace Ardo.Items;

// Icons of items, and the items for reviving the player.
public sealed partial class ItemManager
{
    static readonly Dictionary<string, string> s_pictures = [];

    static bool InTimeSpace => DataManager.Instance.Access<Data.World>().IsDungeon && DataManager.Instance.Access<Dungeon>().IsTimeSpace;

    public static int GetRevialStoneTotalCount() => GetItemTotalCount(ConfigManager.Instance.config.revive.NormalReviveItemID);

    public static int GetWyrmholdRevialSoneTotalCount() => GetItemTotalCount(ConfigManager.Instance.config.revive.WyrmholdXReviveItemID);

    /// <summary>Returns the revival item for the current zone; the time-space garden has a separate revival item.</summary>
    public static int GetRevivaItemId() => InTimeSpace
        ? ConfigManager.Instance.config.revive.WyrmholdXReviveItemID : ConfigManager.Instance.config.revive.NormalReviveItemID;

    /// <summary>Returns the price in diamonds of a revival without the item.</summary>
    public static int GetRevivaItemCost() => InTimeSpace
        ? ConfigManager.Instance.config.revive.ReviveCost_Wyrmhold : ConfigManager.Instance.config.revive.ReviveCost;

    public static string GetIconPath(item_data? itemMeta) => Paths(itemMeta)?.Icon_path ?? "";

    /// <summary>Returns the item's icon; <paramref name="eSex"/> 0 stands for the sex of the player's character.</summary>
    public static Texture? GetIconTexture(item_data? itemMeta, sex_e eSex = 0) => GetIconTexture(GetIconPath(itemMeta, eSex));

    /// <summary>Returns the name of the item's icon. Clothes have one for each sex.</summary>
    public static string GetIconPath(item_data? itemMeta, sex_e eSex) =>
        GetIconPath(itemMeta) is { Length: > 0 } path ? path + GetIconEnding(itemMeta, eSex) : "";

    /// <summary>Returns the ending of an icon's name for the female version of clothes; empty for the male version and for other items.</summary>
    public static string GetIconEnding(item_data? itemMeta, sex_e eSex = 0)
    {
        if (itemMeta is null || !CheckResSex(itemMeta)) return "";
        if (eSex == 0 && DataManager.Instance.Player is { } player) MetaFunc.GetClass(player.UnitMetaData.Meta_id, out _, out eSex);
        return eSex == sex_e.female ? FEMALE : "";
    }

    public static Texture? GetIconTexture(string strPath)
    {
        if (strPath == "") return null;
        // Scrolling lists request the same icons again and again, so their paths are cached.
        if (!s_pictures.TryGetValue(strPath, out string? path)) s_pictures[strPath] = path = ConfigData.IMAGE_ITEM_PATH + strPath;
        return RuntimeObjectManager.Instance?.Load<Texture>(path);
    }
}
