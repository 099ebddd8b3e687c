using store_meta;

namespace Ardo.Commerce;

/// <summary>The tab for packages: large or small cells, or the page of a growth fund.</summary>
public sealed class StorePackageLayer : Component
{
    public StoreBaseLayer m_slots = null!, m_smallSlots = null!;
    public GrowthfundLayer m_GrowthfundLayer = null!;

    /// <summary>Shows a category: a growth fund on its own page, other products in large or small cells.</summary>
    public void SetStore(store_data store)
    {
        bool fund = store.Type is store_category_e.package_growthfund or store_category_e.package_growthsupply;
        StoreBaseLayer shelf = store.Small_slot ? m_smallSlots : m_slots;
        m_slots.Node.Active = !fund && shelf == m_slots;
        m_smallSlots.Node.Active = !fund && shelf == m_smallSlots;
        m_GrowthfundLayer.Node.Active = fund;
        if (fund) m_GrowthfundLayer.SetStoreInfo(store);
        else shelf.SetCategory(store.Type);
    }
}
