/*
 * Maps three menu entries to the parameters of the making window: the general entry takes its page
 * from the tab number, while the other two ignore the tab and use a fixed page.
 */
using Ardo.Menus;
using Ardo.Ui;
using Menu = ardo_define.DisplayUIType_e;
using Page = Ardo.Ui.MakingParam.eTabPage;

namespace Ardo.Crafts;

sealed class CraftMenus : FeatureMenus
{
    public CraftMenus()
    {
        Opens(Menu.Making, static tab => new MakingParam(MakingParam.eMakingType.eMakingReQuest, (Page)tab));
        Opens(Menu.Making_Heraldry, static _ => new MakingParam(MakingParam.eMakingType.eMakingReQuest, Page.eHeraldry));
        Opens(Menu.Making_complete, static _ => new MakingParam(MakingParam.eMakingType.eMakingCheck, Page.eEnd));
    }
}
