using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;
using Recipes = Ardo.Crafts.MakingPossible.eTabPage;

namespace Ardo.Crafts;

sealed class CraftMenus : FeatureMenus
{
    public CraftMenus()
    {
        Opens(Menu.Making, static tab => new MakingUI.MakingParam(MakingUI.eMakingType.eMakingReQuest, (Recipes)tab));
        Opens(Menu.Making_Heraldry, static _ => new MakingUI.MakingParam(MakingUI.eMakingType.eMakingReQuest, Recipes.eHeraldry));
        Opens(Menu.Making_complete, static _ => new MakingUI.MakingParam(MakingUI.eMakingType.eMakingCheck, Recipes.eEnd));
    }
}
