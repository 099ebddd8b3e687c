using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using money_meta;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Costumes;

sealed class CostumeMenus : FeatureMenus
{
    public CostumeMenus()
    {
        Opens(Menu.Costume, static tab => new CostumeUI.CostumeParam((CostumeUI.ePHASE)tab));
        // Shows the menu before the quest that unlocks it if the player has costumes or tickets, because shops sell them earlier.
        ShowsEarly(Menu.Costume, static () => DataManager.Instance.Access<Inventory>().CostumeCount > 0
            || Has(money_type_e.golden_ticket) || Has(money_type_e.wing_ticket) || Has(money_type_e.chair_ticket));
    }

    static bool Has(money_type_e ticket) => GameDataFunc.GetMoneyValue(ticket) > 0;
}
