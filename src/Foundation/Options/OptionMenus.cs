/*
 * Registers an opener for Menu.Option whose parameters select the eGame tab.
 */
using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Options;

sealed class OptionMenus : FeatureMenus
{
    public OptionMenus() => Opens(Menu.Option, static _ => new SystemOptionUI.SystemOptionUIParam(SystemOptionUI.eSYSTEM_OPTION.eGame));
}
