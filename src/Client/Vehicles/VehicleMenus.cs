/*
 * Links three menu entries to the vehicle window: one opens its info page, and the other two both
 * open its shop page.
 */
using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Vehicles;

sealed class VehicleMenus : FeatureMenus
{
    public VehicleMenus()
    {
        Opens(Menu.Vehicle, static _ => new VehicleUI.VehicleParam(VehicleUI.eMENU.Info));
        Opens(Menu.StoreVehicle, static _ => new VehicleUI.VehicleParam(VehicleUI.eMENU.Shop));
        Opens(Menu.Vehicle_gacha, static _ => new VehicleUI.VehicleParam(VehicleUI.eMENU.Shop));
    }
}
