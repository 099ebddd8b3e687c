using ardo_define;
using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Items;

// Names of the players who crafted items, and items that other players show.
public sealed partial class ItemManager
{
    readonly Dictionary<long, string> m_dicMakerName = [];

    /// <summary>
    /// Returns the name of the player who crafted the item. The name is empty until the server's response arrives, which also updates the open windows.
    /// </summary>
    public string FindMakerName(Item.Element item)
    {
        if (item.MakerPCDbId == 0) return "";
        if (m_dicMakerName.TryGetValue(item.MakerPCDbId, out string? name)) return name;
        if (NetworkManager.Instance?.IsWaitingFor(Id_e.sa_item_detail) == false)
            NetworkManager.Instance.cq_item_detail(item.MakerPCDbId, item.DbId, item.MetaId);
        return "";
    }

    public void AddMakerName(long lDbId, string name)
    {
        if (m_dicMakerName.TryAdd(lDbId, name)) MessageSender.Instance.InventoryUpdateItemList();
    }

    /// <summary>Opens the details of an item that another player shows. The first entry is that item, the others are its socket items.</summary>
    public static void ShowDetailInfo(List<ItemInfo> items)
    {
        if (items.Count == 0)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(PUT_AWAY));
            return;
        }
        DataManager.Instance.Access<CharacterInfo>().AddItems(items);
        ItemDetail.Look(items[0].Item_db_id);
    }

    const int PUT_AWAY = 78068;
}
