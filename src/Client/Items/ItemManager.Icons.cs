using Ardo.Assets;
using Ardo.Data;
using ardo_define;
using item_meta;

namespace Ardo.Items;

// Pictures of items, and the stones that let the player stand up again.
public sealed partial class ItemManager
{
    static readonly Dictionary<string, string> s_pictures = [];

    static bool InTimeSpace => DataManager.Instance.Access<Data.World>().IsDungeon && DataManager.Instance.Access<Dungeon>().IsTimeSpace;

    public static int GetRevialStoneTotalCount() => GetItemTotalCount(ConfigManager.Instance.config.revive.NormalReviveItemID);

    public static int GetWyrmholdRevialSoneTotalCount() => GetItemTotalCount(ConfigManager.Instance.config.revive.WyrmholdXReviveItemID);

    /// <summary>The stone that works where the player is.</summary>
    public static int GetRevivaItemId() => InTimeSpace
        ? ConfigManager.Instance.config.revive.WyrmholdXReviveItemID : ConfigManager.Instance.config.revive.NormalReviveItemID;

    /// <summary>Diamonds that stand in for the stone.</summary>
    public static int GetRevivaItemCost() => InTimeSpace
        ? ConfigManager.Instance.config.revive.ReviveCost_Wyrmhold : ConfigManager.Instance.config.revive.ReviveCost;

    public static string GetIconPath(item_data? itemMeta) => Paths(itemMeta)?.Icon_path ?? "";

    /// <summary>The item's picture; sex 0 is the player's own.</summary>
    public static Texture? GetIconTexture(item_data? itemMeta, sex_e eSex = 0) => GetIconTexture(GetIconPath(itemMeta, eSex));

    /// <summary>Clothes have a picture for each sex.</summary>
    public static string GetIconPath(item_data? itemMeta, sex_e eSex)
    {
        if (itemMeta is null || GetIconPath(itemMeta) is not { Length: > 0 } path) return "";
        if (eSex == 0 && DataManager.Instance.Player is { } player) MetaFunc.GetClass(player.UnitMetaData.Meta_id, out _, out eSex);
        return eSex == sex_e.female && CheckResSex(itemMeta) ? path + FEMALE : path;
    }

    public static Texture? GetIconTexture(string strPath)
    {
        if (strPath == "") return null;
        // Lists ask for the same few pictures again and again while they scroll.
        if (!s_pictures.TryGetValue(strPath, out string? path)) s_pictures[strPath] = path = ConfigData.IMAGE_ITEM_PATH + strPath;
        return RuntimeObjectManager.Instance?.Load<Texture>(path);
    }
}
