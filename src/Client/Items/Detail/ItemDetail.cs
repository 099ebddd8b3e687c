using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Opens the details of an item.</summary>
public static class ItemDetail
{
    /// <summary>Shows an item with its actions and, for comparison, the worn item of the same slot.</summary>
    public static void Show(long id)
    {
        if (!ItemManager.GetElement(id, out Item.Element item)) return;
        if (item is { IsEquipped: true, Meta.Item_type: item_meta.ItemType_e.EquipNormal })
        {
            Open(eUI_TYPE.ItemDetail_Equip, new(id, ItemDetailParam.eButtonSetter.Normal));
            return;
        }
        Open(eUI_TYPE.ItemDetail_Renewal, new(id, ItemDetailParam.eButtonSetter.Normal));
    }

    /// <summary>Shows an item without actions.</summary>
    public static void Look(long id)
    {
        if (id > 0) Open(eUI_TYPE.ItemDetail_Equip, new(id, ItemDetailParam.eButtonSetter.None));
    }

    /// <summary>Shows an item that the player doesn't own, such as an item in a shop, compared with the worn item of the same slot.</summary>
    public static void Look(item_meta.item_data? row)
    {
        if (row is not null && Item.Factory.Create(new() { Item_db_id = -1, Item_meta_id = row.Meta_id, Item_count = 1 }, out Item.Element item))
            Open(eUI_TYPE.ItemDetail_Renewal, new(-1, ItemDetailParam.eButtonSetter.None, item));
    }

    public static void Close()
    {
        UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Renewal);
        UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Equip);
    }

    static void Open(eUI_TYPE window, ItemDetailParam param) => UIManager.Instance?.Open<ItemDetailInfoUI_Renewal, ItemDetailParam>(window, param);
}
