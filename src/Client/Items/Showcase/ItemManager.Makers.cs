using ardo_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Items;

// Who has made a thing, and things that others show.
public sealed partial class ItemManager
{
    readonly Dictionary<long, string> m_dicMakerName = [];

    /// <summary>Empty until the server has told it; then whoever shows the thing shows it anew.</summary>
    public string FindMakerName(Item.Element item)
    {
        if (item.MakerPCDbId == 0) return "";
        // Asked once: until then it has no name.
        if (m_dicMakerName.TryAdd(item.MakerPCDbId, "")) NetworkManager.Instance?.cq_item_detail(item.MakerPCDbId, item.DbId, item.MetaId);
        return m_dicMakerName[item.MakerPCDbId];
    }

    public void AddMakerName(long lDbId, string name)
    {
        m_dicMakerName[lDbId] = name;
        MessageSender.Instance.InventoryUpdateItemList();
    }

    /// <summary>Opens what somebody shows; the first is the thing, the others lie in it.</summary>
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
