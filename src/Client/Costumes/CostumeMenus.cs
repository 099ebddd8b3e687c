using Ardo.Badges;
using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Costumes;

sealed class CostumeMenus : FeatureMenus
{
    // The list of news leads to new costumes through this menu, too.
    public CostumeMenus() => Opens(Menu.Costume, static _ => new CostumeUI.CostumeParam(
        BadgeManager.Instance.GetBagdeCount(eBadgeType.CostumeClosetTab, 0) > 0 ? CostumeUI.ePHASE.Closet : CostumeUI.ePHASE.Shop_Package));
}
