using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using item_meta;
using storeproduct_meta;

namespace Ardo.Social;

/// <summary>Starts a proposal to a friend. A proposal needs an item. If the player doesn't have the item, offers to buy it.</summary>
public static class CoupleProposal
{
    const int TITLE = 83170, WHAT_IT_TAKES = 83166;

    /// <summary>Whether the player is neither part of a couple nor waiting for the answer to a proposal.</summary>
    public static bool MayAsk => UnitManager.Instance?.PC?.p_UnitData.CoupleInfo is null or { Couple_state: propose_state.none };

    public static void Ask(Person friend)
    {
        if (DataManager.Instance.Access<Item>().Elements.FirstOrDefault(item => IsCups(item.Meta)) is { IsValid: true } cups)
            UIManager.Instance?.Open(eUI_TYPE.ProposePopup, new ProposeItem(cups.MetaId, cups.DbId, friend.DbId));
        else if (MetaTable.Instance.All<storeproduct_data>()
            .FirstOrDefault(row => row.Visible && IsCups(MetaTable.Instance.Get<item_data>(row.Item_meta_id))) is { } product)
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE),
                LocalizeText.Translation(WHAT_IT_TAKES, Label.Escape(friend.Name), UiFormat.Amount(product.Price1_type, product.Price1_value)),
                () => UIManager.Instance?.Open(eUI_TYPE.Store, new StoreParam(0, product.Store_meta_id)));
    }

    static bool IsCups(item_data? row) => row?.Item_type == ItemType_e.propose_set;
}
