using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Costumes;

sealed class CostumeMenus : FeatureMenus
{
    public CostumeMenus() => Opens(Menu.Costume, static _ => new CostumeUI.CostumeParam(CostumeUI.ePHASE.Closet));
}
