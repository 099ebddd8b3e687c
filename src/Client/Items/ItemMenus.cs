/*
 * Links each menu entry to the parameter for its window, which names the phase to show; Slate and
 * SlateCarving, for example, differ only in that phase.
 */
using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Items;

sealed class ItemMenus : FeatureMenus
{
    public ItemMenus()
    {
        Opens(Menu.Inventory, static _ => InventoryUI.ePHASE.Item);
        Opens(Menu.Slate, static _ => new PlateUI.PlateParam(PlateUI.ePHASE.Equipment));
        Opens(Menu.SlateCarving, static _ => new PlateUI.PlateParam(PlateUI.ePHASE.Carving));
        // This entry and the next start in the same phase.
        Opens(Menu.Smelting, static _ => new SmeltingUI.SmeltingParam(SmeltingUI.ePHASE.Upgrade));
        Opens(Menu.Smelting_equipupgrade, static _ => new SmeltingUI.SmeltingParam(SmeltingUI.ePHASE.Upgrade));
        Opens(Menu.socket_growth, static _ => new SocketUI.SocketParam(SocketUI.ePHASE.SocketUpgrade));
    }
}
