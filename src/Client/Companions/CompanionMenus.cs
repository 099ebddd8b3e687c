/*
 * Links the StorePet menu to the pet window's Shop tab.
 */
using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Companions;

sealed class CompanionMenus : FeatureMenus
{
    public CompanionMenus() => Opens(Menu.StorePet, static _ => new PetUI.PetParam(PetUI.eMainTab.Shop));
}
