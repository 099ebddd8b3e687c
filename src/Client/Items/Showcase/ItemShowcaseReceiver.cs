using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using item_meta;

namespace Ardo.Items;

/// <summary>Handles items that players show each other, and the names of the players who crafted items.</summary>
sealed class ItemShowcaseReceiver : FeatureReceiver
{
    /// <summary>Unit ids of players who have begun to show an item whose data hasn't arrived yet.</summary>
    readonly HashSet<int> m_showing = [];

    void sa_proud_item(sa_proud_item answer)
    {
        if (ItemManager.GetItemMeta(answer.Item_db_id) is { } item && UnitManager.Instance?.PC is { } pc) ShowOff(pc.p_UnitData.InstantID, item);
    }

    void sn_proud_item(sn_proud_item notice)
    {
        m_showing.Add(notice.Unit_instant_id);
        NetworkManager.Instance?.cq_proud_item_info(notice.Unit_instant_id);
    }

    /// <summary>
    /// Handles the data of an item that a player shows. The first response after <c>sn_proud_item</c> announces the item; later responses open its details. A
    /// message without a list of items isn't a response: the player has stopped showing the item.
    /// </summary>
    void sa_proud_item_info(sa_proud_item_info answer)
    {
        if (answer.Items is not [_, ..]) MessageSender.Instance.GameEnableProud(answer.Unit_instant_id, 0);
        if (answer.Items is not { } items) return;
        if (!m_showing.Remove(answer.Unit_instant_id)) ItemManager.ShowDetailInfo(items);
        else if (MetaTable.Instance.Get<item_data>(items.FirstOrDefault()?.Item_meta_id ?? 0) is { } item) ShowOff(answer.Unit_instant_id, item);
    }

    void sa_item_detail(sa_item_detail answer) => ItemManager.Instance.AddMakerName(answer.Maker_pc_db_id, answer.Maker_name ?? "");

    /// <summary>Shows the item above the player's head for a moment, and adds it to the chat.</summary>
    static void ShowOff(int unit, item_data item)
    {
        if (UnitManager.Instance?.GetUnit(unit) is not { } who) return;
        MessageSender.Instance.GameEnableProud(unit, item.Meta_id);
        Model<Chat>().Add(ChattingType_e.Normal, new Chat.Cache
        {
            eType = ChattingType_e.Normal, strAuthor = who.p_UnitData.UnitName, strContent = item.ItemName, isMyChat = UnitManager.Instance.IsPc(unit),
            UnitInstanceID = unit, nShownItem = item.Meta_id,
        });
    }
}
