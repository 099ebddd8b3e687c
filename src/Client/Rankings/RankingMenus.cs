/*
 * Makes the ranking menu entry open with a default RankingParam.
 */
using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Rankings;

sealed class RankingMenus : FeatureMenus
{
    public RankingMenus() => Opens(Menu.Ranking, static _ => new RankingUI.RankingParam());
}
