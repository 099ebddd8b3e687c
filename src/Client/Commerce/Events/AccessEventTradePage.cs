/*
 * Fills an event's shop page with the payment item, the amount the player holds, the background
 * and the products. SetData finds the item through the event's reward row and keeps its id in
 * m_nItemMetaId, which ShowCount reads. Initialize has ShowCount run again on a message and on
 * changes of the item's count.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using event_meta;
using item_meta;
using reward_meta;
using store_meta;

namespace Ardo.Commerce;

/// <summary>The shop of an event. Its products are paid with an item that players find during the event.</summary>
public sealed class AccessEventTradePage : Component
{
    const string IMAGES = "bundle/ui/texture/shop/";

    public Label m_lbCount = null!, m_lbItem = null!;
    public StoreBaseLayer m_storeLayer = null!;
    public TextureWidget m_texBg = null!;
    public RewardItem m_rewardItem = null!;
    public Button m_btnShortCut = null!;

    event_data? m_eventMeta;
    int m_nItemMetaId;

    public void Initialize()
    {
        m_btnShortCut.Clicked.Add(() => EventNpcRoute.Go(m_eventMeta));
        Node.GetAbove<UIBase2D>()!.On<Message.EventTradeItemUpdate>(ShowCount);
        // Also watches the inventory: the paid items are removed only after the message about the purchase.
        Watch(() => InventoryManager.GetInventoryItemCount(m_nItemMetaId), _ => ShowCount());
    }

    public void Release() => (m_texBg.mainTexture, m_nItemMetaId) = (null, 0);

    public void SetData(IReadOnlyList<AccessEventCbtLayer.EventData> listData)
    {
        if (listData is not [var first, ..] || MetaTable.Instance.Get<event_data>(first.nMetaID) is not { } row) return;
        // Kept before the reward is checked, so the shortcut button has its event even if the next
        // line returns.
        m_eventMeta = row;
        // The payment item is the first value of the reward; a reward with an empty list ends the
        // method here.
        if (MetaTable.Instance.Get<reward_data>(row.Reward_meta_id) is not { Reward_type_value_list: [{ Value: var item }, ..] } reward) return;
        m_nItemMetaId = item;
        m_lbItem.Text = MetaTable.Instance.Get<item_data>(item)?.ItemName ?? "";
        m_rewardItem.Set(RewardItem.CreateRewardTypeData(reward));
        m_rewardItem.m_lbCount?.Text = "";
        m_texBg.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(IMAGES + row.Img);
        // Needs m_nItemMetaId, so it comes after the lookup.
        ShowCount();
        m_storeLayer.SetCategory(store_category_e.event_group1);
    }

    void ShowCount() => m_lbCount.Text = UiFormat.Number(InventoryManager.GetInventoryItemCount(m_nItemMetaId));
}
