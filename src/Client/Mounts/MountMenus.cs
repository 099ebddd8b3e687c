/*
 * Registers three mount menu types with the parameter that each hands to the mount window: Vehicle
 * shows Info, the other two show Shop.
 */
using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Mounts;

sealed class MountMenus : FeatureMenus
{
    public MountMenus()
    {
        Opens(Menu.Vehicle, static _ => new VehicleUI.VehicleParam(VehicleUI.eMENU.Info));
        Opens(Menu.StoreVehicle, static _ => new VehicleUI.VehicleParam(VehicleUI.eMENU.Shop));
        Opens(Menu.Vehicle_gacha, static _ => new VehicleUI.VehicleParam(VehicleUI.eMENU.Shop));
    }
}
