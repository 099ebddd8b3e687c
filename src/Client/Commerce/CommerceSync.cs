using Ardo.Net;
using Ardo.World;
using ardo_msg;
using store_meta;

namespace Ardo.Commerce;

sealed class CommerceSync : FeatureSync
{
    const ulong HOT_TIMES = 300;

    /// <summary>
    /// Shop categories that can have a badge. They are loaded at login, so that the badges are correct even if the player hasn't opened the shop yet.
    /// </summary>
    static readonly store_category_e[] s_shelves = [store_category_e.money_diamond, store_category_e.package_growthfund, store_category_e.package_growthsupply];

    public override IEnumerable<PacketTimer> Repeated => [Every(HOT_TIMES, Id_e.cq_hottime_events, network => network.cq_hottime_events())];

    public override void Renew(NetworkManager network) => network.cq_hottime_events();

    public override void Begin(NetworkManager network)
    {
        network.cq_auction_selling_list();
        foreach (store_category_e shelf in s_shelves) network.cq_store_product_list((int)shelf, force_refresh: false);
        network.cq_growthfund_info();
    }
}
