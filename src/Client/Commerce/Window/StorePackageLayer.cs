using Ardo.Net;
using store_meta;

namespace Ardo.Commerce;

/// <summary>Packages stand side by side like doors, small ones on a shelf, and a fund has a page of its own.</summary>
public sealed class StorePackageLayer : Component
{
    public StoreBaseLayer m_slots = null!, m_smallSlots = null!;
    public GrowthfundLayer m_GrowthfundLayer = null!;

    public void Initialize()
    {
        m_slots.Initialize();
        m_smallSlots.Initialize();
        m_GrowthfundLayer.Initialize();
    }

    /// <summary>Shows a category in its own way; its goods are on their way.</summary>
    public void SetStore(store_data store)
    {
        if (!Node.Active) return;
        bool fund = store.Type is store_category_e.package_growthfund or store_category_e.package_growthsupply;
        m_slots.Node.Active = !fund && !store.Small_slot;
        m_smallSlots.Node.Active = !fund && store.Small_slot;
        m_GrowthfundLayer.Node.Active = fund;
        if (!fund) return;
        m_GrowthfundLayer.SetStoreInfo(store);
        NetworkManager.Instance?.cq_growthfund_info();
    }
}
