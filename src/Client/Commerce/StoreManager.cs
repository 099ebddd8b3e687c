using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_area;
using store_meta;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>
/// Functions that all shops share: the product list and the purchase window. The other files of this class handle payments, free draws, tickets and offers.
/// </summary>
public sealed partial class StoreManager : AutoSingletonMB<StoreManager>, IDestroyable
{
    const int SLOT_OPENED = 51738;
    const float SLOT_OPENED_AFTER = 2.5f;

    /// <summary>The category that is shown in the shop window.</summary>
    store_category_e m_refreshCategory;

    /// <summary>Raised when another product list is about to arrive, so that the present products disappear.</summary>
    public Signal m_delHideItems { get; } = new();

    static Store Store => DataManager.Instance.Access<Store>();

    /// <summary>Clears the data of the character that leaves the game.</summary>
    public void Destroy()
    {
        m_refreshCategory = 0;
        m_listOffered.Clear();
        m_listFreeGachaInfos.Clear();
        ReleaseFreeGacha();
    }

    public void HideAllItems() => m_delHideItems.Invoke();

    /// <summary>Stores the products of a category, and shows them as soon as their prices are known.</summary>
    public void SetProductList(List<storeproduct_instance> listProduct, long lRefreshTime)
    {
        Store.ClearProducts();
        List<IReuseCellData> cells = [];
        foreach (storeproduct_instance product in listProduct)
        {
            cells.Add(new StoreItemInfo.CellData(cells.Count, product.Instance_id));
            Store.AddProduct(product);
        }
        Store.RequestInAppInfos(cells, lRefreshTime);
    }

    /// <summary>Updates how many of a product can still be bought.</summary>
    public void UpdateProduct(int nProductId, int nLimitCount)
    {
        Store.UpdateProduct(nProductId, nLimitCount);
        MessageSender.Instance.StoreUpdateProduct(nProductId);
    }

    /// <summary>Opens the purchase window for a product.</summary>
    public void PurchaseProduct(int nProductId, Action? onConfirm = null)
    {
        if (ProductView.Of(nProductId) is not null)
            UIManager.Instance?.Open<StoreMsgBoxUI, StoreMsgBoxUI.Param>(eUI_TYPE.StoreMsgBox, new(nProductId, onConfirm));
    }

    /// <summary>Sends a purchase to the server; all shops use this. The server refuses it if the price has changed since the player saw it.</summary>
    public static void Buy(int nProductId, int nPrice, int nCount = 1) => NetworkManager.Instance?.cq_buy_product(nProductId, (short)nCount, nPrice, 0);

    /// <summary>Returns whether the player can pay for a single unit of the product.</summary>
    public static bool CheckCost(int nProductId) =>
        ProductView.Of(nProductId) is { Row: var row } && InventoryManager.CheckEnoughPrice(row.Price1_type, row.Price1_value);

    public static void ShowNotice(string strText) =>
        InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = strText, UsingBBCode = true });

    /// <summary>Stores which category the shop window shows. Pets, vehicles and costumes are excluded, because they have their own windows.</summary>
    public void SetRefreshCategory(List<storeproduct_instance> listProduct)
    {
        if (listProduct is [{ Storeproduct_meta_id: var product }, ..]
            && CategoryOf(product) is not (0 or store_category_e.vehicle or store_category_e.pet or store_category_e.costume) and var category)
            m_refreshCategory = category;
    }

    /// <summary>Reloads the category of the shop window, after another shop has replaced the product list.</summary>
    public void RefreshStore()
    {
        if (m_refreshCategory != 0 && UIManager.Instance?.IsOpenUI(eUI_TYPE.Store) == true)
            NetworkManager.Instance?.cq_store_product_list((int)m_refreshCategory, false);
    }

    /// <summary>After a purchase that is limited for the whole account, tells the player that all his characters share the limit.</summary>
    public void ShowOpenSlotMessage(int nProductId)
    {
        if (ProductView.Of(nProductId) is { Row.Buy_limit_owner_type: BuyLimitOwnerType_e.account })
            After(SLOT_OPENED_AFTER, () => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SLOT_OPENED)));
    }

    /// <summary>Returns the category of a product; 0 if it is unknown.</summary>
    public static store_category_e CategoryOf(int nProductMetaId) =>
        MetaTable.Instance.Get<store_data>(MetaTable.Instance.Get<storeproduct_data>(nProductMetaId)?.Store_meta_id ?? 0)?.Type ?? 0;

    /// <summary>Returns the shop tab on which a store is shown.</summary>
    public static int GetStoreType(int nStoreMetaId) => (int)StoreUI.TabOf(MetaTable.Instance.Get<store_data>(nStoreMetaId)?.Type ?? 0);
}
