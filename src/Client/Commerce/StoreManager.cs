using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_area;
using store_meta;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>What all shops share: the goods on show, and the box in which one buys. Its other files hold payments, free draws and summons.</summary>
public sealed partial class StoreManager : AutoSingletonMB<StoreManager>, IDestroyable
{
    const int SLOT_OPENED = 51738;
    const float SLOT_OPENED_AFTER = 2.5f;

    /// <summary>The category that the shop's window shows.</summary>
    store_category_e m_refreshCategory;

    /// <summary>Other goods are on their way: the present ones go.</summary>
    public Signal m_delHideItems { get; } = new();

    static Store Store => DataManager.Instance.Access<Store>();

    /// <summary>Another character is offered things of its own.</summary>
    public void Destroy()
    {
        m_refreshCategory = 0;
        m_listOffered.Clear();
        m_listFreeGachaInfos.Clear();
        ReleaseFreeGacha();
    }

    public void HideAllItems() => m_delHideItems.Invoke();

    /// <summary>Takes over what a category sells, and shows it once its prices are known.</summary>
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

    /// <summary>So many are left of a product.</summary>
    public void UpdateProduct(int nProductId, int nLimitCount)
    {
        Store.UpdateProduct(nProductId, nLimitCount);
        MessageSender.Instance.StoreUpdateProduct(nProductId);
    }

    /// <summary>Opens the box in which the player buys a product.</summary>
    public void PurchaseProduct(int nProductId, Action? onConfirm = null)
    {
        if (ProductView.Of(nProductId) is not null)
            UIManager.Instance?.Open<StoreMsgBoxUI, StoreMsgBoxUI.Param>(eUI_TYPE.StoreMsgBox, new(nProductId, onConfirm));
    }

    /// <summary>Asks the realm for a product; every shop buys by this. The realm refuses when the price isn't the one that the player has seen.</summary>
    public static void Buy(int nProductId, int nPrice, int nCount = 1) => NetworkManager.Instance?.cq_buy_product(nProductId, (short)nCount, nPrice, 0);

    /// <summary>Whether the player can pay one of it.</summary>
    public static bool CheckCost(int nProductId) =>
        ProductView.Of(nProductId) is { Row: var row } && InventoryManager.CheckEnoughPrice(row.Price1_type, row.Price1_value);

    public static void ShowNotice(string strText) =>
        InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = strText, UsingBBCode = true });

    /// <summary>Remembers what the shop's window shows. Pets, mounts and clothes have windows of their own.</summary>
    public void SetRefreshCategory(List<storeproduct_instance> listProduct)
    {
        if (listProduct is [{ Storeproduct_meta_id: var product }, ..]
            && CategoryOf(product) is not (0 or store_category_e.vehicle or store_category_e.pet or store_category_e.costume) and var category)
            m_refreshCategory = category;
    }

    /// <summary>Brings the shop's window back to what it showed before another shop took the goods away.</summary>
    public void RefreshStore()
    {
        if (m_refreshCategory != 0 && UIManager.Instance?.IsOpenUI(eUI_TYPE.Store) == true)
            NetworkManager.Instance?.cq_store_product_list((int)m_refreshCategory, false);
    }

    /// <summary>Says so when an account has bought the last of something that it can have only a few of.</summary>
    public void ShowOpenSlotMessage(int nProductId)
    {
        if (ProductView.Of(nProductId) is { Row.Buy_limit_owner_type: BuyLimitOwnerType_e.account, Product.Limit: 0 })
            After(SLOT_OPENED_AFTER, () => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SLOT_OPENED)));
    }

    /// <summary>The category that a product stands in; 0 for an unknown one.</summary>
    public static store_category_e CategoryOf(int nProductMetaId) =>
        MetaTable.Instance.Get<store_data>(MetaTable.Instance.Get<storeproduct_data>(nProductMetaId)?.Store_meta_id ?? 0)?.Type ?? 0;

    /// <summary>The tab of the shop that a store stands on; 0 for none.</summary>
    public static int GetStoreType(int nStoreMetaId) => (int)StoreUI.TabOf(MetaTable.Instance.Get<store_data>(nStoreMetaId)?.Type ?? 0);
}
