/*
 * Registers what four menu entries do when used. Event and StoreSupplies supply a parameter built
 * by a lambda, so the notice's address is read when that runs, not at registration; the other two
 * run OpenStore.
 */
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using store_meta;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Commerce;

sealed class CommerceMenus : FeatureMenus
{
    const int SUPPLIES_STORE = 53112001;

    public CommerceMenus()
    {
        Opens(Menu.Event,
            static _ => new PopupEventUI.PopupEventParam(ForceOpen: true, NativeManager.Instance.Notice?.EventUrl ?? "", OneDay: true));
        Opens(Menu.StoreSupplies, static _ => new StoreParam((int)StoreUI.eTAB.SUPPLIES, SUPPLIES_STORE));
        RunsAction(Menu.StoreColosseum, static () => OpenStore(Menu.StoreColosseum, store_category_e.colosseum));
        RunsAction(Menu.StoreEvent, static () => OpenStore(Menu.StoreEvent, store_category_e.event_));
    }

    /// <summary>
    /// Opens the window for the category, then requests its products without forcing a refresh.
    /// </summary>
    static void OpenStore(Menu type, store_category_e category)
    {
        Open(type, new StoreCommonParam(category));
        NetworkManager.Instance?.cq_store_product_list((int)category, false);
    }
}
