using Ardo.Commerce;
using Ardo.Net;
using Ardo.Ui;
using store_meta;

namespace Ardo.Vehicles;

/// <summary>The page with the shop's products for vehicles.</summary>
public sealed class VehicleStoreLayer : Page
{
    public List<VehiclePurchaseButtonItem> m_storeItems = [];

    int[] m_products = [];

    public void Initialize() => m_storeItems.ForEach(item => item.Initialize(null));

    /// <summary>Requests the current prices. Nothing can be bought before they arrive.</summary>
    protected override void OnShow()
    {
        On<Message.StoreUpdateList>(message => OnUpdateList(message.listData));
        On<Message.StoreUpdateProduct>(RefreshList);
        On<Message.StoreRefresh>(RefreshList);
        On<Message.MenuRefreshAsset>(RefreshList);
        m_storeItems.ForEach(item => item.Reset());
        NetworkManager.Instance?.cq_store_product_list((int)store_category_e.vehicle, false);
    }

    /// <summary>Shows the products of a shop list. Lists of other categories are ignored.</summary>
    public void OnUpdateList(IReadOnlyList<IReuseCellData> listData)
    {
        int[] products = [.. listData.OfType<StoreItemInfo.CellData>().Select(cell => cell.ProductId)];
        if (!Array.Exists(products, id => ProductView.Of(id) is { } view && StoreManager.CategoryOf(view.Row.Meta_id) == store_category_e.vehicle)) return;
        m_products = [.. products.OrderBy(id => ProductView.Of(id)?.Row.Order)];
        RefreshList();
    }

    public void RefreshList()
    {
        for (int i = 0; i < m_storeItems.Count; i++)
        {
            m_storeItems[i].Node.Active = i < m_products.Length;
            if (i < m_products.Length) m_storeItems[i].Set(m_products[i]);
        }
    }
}
