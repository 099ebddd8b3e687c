using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using item_meta;

namespace Ardo.Items;

// Texts and sort orders for items.
public sealed partial class ItemManager
{
    const int FULLY_GROWN = 50759, READY_TO_EVOLVE = 50775;

    /// <summary>Returns the item's icon; null if the player doesn't have the item.</summary>
    public static Texture? GetTexture(long lDbID) =>
        GetElement(lDbID, out Item.Element element) ? GetIconTexture(element.AbilityMeta) : null;

    /// <summary>Returns the item's grade; 0 if the player doesn't have the item.</summary>
    public static ItemGrade_e GetGrade(long lDbID) =>
        GetElement(lDbID, out Item.Element element) ? element.AbilityMeta.Grade : 0;

    public static string GetItemLevel(long lDbID) => GetElement(lDbID, out Item.Element element) ? GetItemLevel(element) : "";

    /// <summary>Returns the level of a socket item, or a text if it is fully grown or can evolve.</summary>
    public static string GetItemLevel(Item.Element element) => element.GetGrowNext() switch
    {
        Item.eGrowNext.None or Item.eGrowNext.Full => LocalizeText.Translation(FULLY_GROWN),
        Item.eGrowNext.Evolvable => LocalizeText.Translation(READY_TO_EVOLVE),
        _ => element.Meta.Level.ToString(),
    };

    /// <summary>Returns the item's name in the colour of its grade.</summary>
    public static string GetItemNameWithColor(int itemMetaId) =>
        MetaTable.Instance.Get<item_data>(itemMetaId) is { } item && ItemNameColor(item.Grade) is { Length: > 0 } color
            ? $"[{color}]{item.ItemName}[-]" : "";

    /// <summary>Returns the item's level as a Roman numeral from I to X.</summary>
    public static string GetStrTier(item_data? itemMeta) => itemMeta is null ? "" : GetStrTier(itemMeta.Level);

    /// <summary>Returns a value for sorting by item type and equipment slot; higher values come first.</summary>
    public static int GetTypeOrder(ItemType_e eMainType, EquipType_e eEquipType) => (GetTypeOrder(eMainType) * 100) - (int)eEquipType + 99;

    /// <summary>Fills a dictionary with the sort value of each set of awakened socket items, by set id; 0 stands for no set.</summary>
    public static void MakeAwakeMetaSort(Dictionary<int, int> dicSort)
    {
        foreach ((int id, itemset_meta.itemset_data row) in MetaTable.Instance.GetContainerIter<itemset_meta.itemset_data>())
            dicSort.Add(id, 99 - row.Sort_index);
        dicSort.Add(0, 0);
    }

    /// <summary>Whether the item can be used today. Items without start and end date always can.</summary>
    public static bool IsUsableItem(item_data? itemMeta) =>
        itemMeta is { Start_date: var start, End_date: var end }
        && (string.IsNullOrEmpty(start) || string.IsNullOrEmpty(end) || TimeManager.IsNow(start, end));

    /// <summary>Copies the item's table id for developers and, with <paramref name="displayMetaID"/>, shows it with the name of its table.</summary>
    public static void OnCopyClipboardMetaID(item_data? itemMeta, bool displayMetaID)
    {
        if (itemMeta is null) return;
        Device.Clipboard = itemMeta.Meta_id.ToString();
        if (displayMetaID)
            InGameNoticeUI.ShowFeedbackMessage($"{itemMeta.Meta_id} , {MetaTable.Instance.GetMetaTableName<item_data>(itemMeta.Meta_id)} 테이블 입니다.");
    }

    /// <summary>Updates the open item details.</summary>
    public static void RefreshItemDetailInfo() => UIManager.Instance?.Refresh(eUI_TYPE.ItemDetail_Renewal);
}
