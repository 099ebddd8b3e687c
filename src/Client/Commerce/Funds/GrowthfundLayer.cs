using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>The page of a growth fund, which is bought once and pays out at certain levels.</summary>
public sealed class GrowthfundLayer : Page
{
    const int NO_MORE = 900980576;

    public Button m_btnBuy = null!;
    public Sprite m_sprPrice = null!;
    public Label m_lbPrice = null!, m_lbInAppPrice = null!;

    /// <summary>The payments, one for each level.</summary>
    public RowPool<Store.GrowthProductInfo> m_fundList = null!;

    public Sprite m_sprImg = null!;
    public Label m_lbTitle = null!, m_lbDescription = null!;

    store_data? m_store;
    int m_nProductId;

    /// <summary>Sets the fund to show. Its data is requested as soon as the page is visible.</summary>
    public void SetStoreInfo(store_data store)
    {
        m_store = store;
        if (IsShown) Request();
    }

    protected override void OnShow()
    {
        On<Message.StoreUpdateList>(message =>
        {
            if (message.listData is [var first, ..]) SetProduct(first as StoreItemInfo.CellData);
        });
        On<Message.StoreUpdateProduct>(OnUpdateProduct);
        On<Message.StoreUpdateGrowthfund>(message =>
        {
            if (message.info.MetaId != m_store?.Meta_id) return;
            m_fundList.Fill(message.info.list);
            m_fundList.ScrollToStart();
        });
        Request();
    }

    void Request()
    {
        if (m_store is not { } store) return;
        life_store_data? info = store.Store_infos?.FirstOrDefault();
        (m_sprImg.SpriteName, m_lbTitle.Text, m_lbDescription.Text) = (info?.Icon_name ?? "", info?.Npc_name ?? "", info?.Npc_description ?? "");
        m_fundList.Fill(DataManager.Instance.Access<Store>().GetGrowthProduct(store.Meta_id)?.list ?? []);
        m_fundList.ScrollToStart();
        SetProduct(null);
        NetworkManager.Instance?.cq_store_product_list((int)store.Type, false);
        NetworkManager.Instance?.cq_growthfund_info();
    }

    /// <summary>Shows the price. The button is disabled if the player owns the fund already.</summary>
    public void SetProduct(StoreItemInfo.CellData? data)
    {
        if (data is null || ProductView.Of(data.ProductId) is not { } view)
        {
            m_btnBuy.isEnabled = false;
            return;
        }
        m_nProductId = data.ProductId;
        m_lbInAppPrice.Active = view.IsInApp;
        m_lbPrice.Active = m_sprPrice.Active = !view.IsInApp;
        m_lbInAppPrice.Text = view.InAppText;
        m_lbPrice.Text = UiFormat.Number(view.Product.Price);
        m_sprPrice.SpriteName = GameDataFunc.GetMoneyImgName(view.Row.Price1_type);
        m_btnBuy.DisabledReason = view.Product.Limit != 0 ? "" : LocalizeText.Translation(NO_MORE);
    }

    /// <summary>Updates the price, and requests the payments, because the fund may just have been bought.</summary>
    void OnUpdateProduct()
    {
        SetProduct(m_nProductId == 0 ? null : new(0, m_nProductId));
        NetworkManager.Instance?.cq_growthfund_info();
    }

    [Bound]
    void OnClickBuy() => StoreManager.Instance.PurchaseProduct(m_nProductId);
}
