using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_inventory;
using costumegacha_meta;
using gamegoods_meta;
using money_meta;
using storeproduct_meta;

namespace Ardo.Costumes;

/// <summary>The price of a costume gacha: tickets, or another currency in place of missing tickets.</summary>
public static class CostumeGachaCost
{
    const int ATTENTION = 50057, PAY_TICKETS = 900970926, PAY_MISSING = 900970927, NO_TICKETS = 900970929;

    public static int CountOf(costumegacha_data trunk, costumegacha_summon_type_e type) =>
        type == costumegacha_summon_type_e.summon_10 ? trunk.Summon_10 : trunk.Summon_1;

    /// <summary>Asks the player to confirm the price, and starts the draw. If he can't pay, this opens the shop for tickets instead.</summary>
    public static void Ask(costumegacha_data trunk, costumegacha_summon_type_e type)
    {
        (money_type_e money, int cost) = (trunk.Summon_price_type, CountOf(trunk, type));
        bool payable = GetTicketLack(ref money, ref cost, out string message);
        UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyTicektParam(
            LocalizeText.Translation(ATTENTION), message, money, payable, cost, UiFormat.Number(GameDataFunc.GetMoneyValue(money)), () =>
            {
                if (payable) NetworkManager.Instance?.cq_costumegacha_summon(trunk.Meta_id, type);
                else OpenStore(trunk.Summon_price_type);
            }));
    }

    /// <summary>
    /// If the player lacks tickets, changes the price to what the missing tickets cost in another currency. Returns false if he can't pay that price either.
    /// </summary>
    static bool GetTicketLack(ref money_type_e money, ref int cost, out string message)
    {
        string ticket = GameDataFunc.GetMoneyLocalizeName(money);
        message = LocalizeText.Translation(PAY_TICKETS, ticket, cost);
        if (InventoryManager.CheckEnoughPrice(money, cost)) return true;
        message = LocalizeText.Translation(PAY_MISSING, ticket);
        if (MetaTable.Instance.Get<storeproduct_data>(GoodsFor(money)) is not { } product) return false;
        int missing = cost - (int)Math.Min(cost, GameDataFunc.GetMoneyValue(money));
        (money, cost) = (product.Price1_type, product.Price1_value * missing);
        if (InventoryManager.CheckEnoughPrice(money, cost)) return true;
        message = LocalizeText.Translation(NO_TICKETS, ticket);
        return false;
    }

    static int GoodsFor(money_type_e ticket) => ticket switch
    {
        money_type_e.wing_ticket => ConfigManager.Instance.GetCostumeGachaWingTicketID(),
        money_type_e.golden_ticket => ConfigManager.Instance.GetCostumeGachaTicketID(),
        _ => ConfigManager.Instance.GetCostumeChairGachaTicketID(),
    };

    static void OpenStore(money_type_e money)
    {
        int store = MetaTable.Instance.All<gamegoods_data>().FirstOrDefault(row => row.Type == money)?.Store_meta_id ?? 0;
        UIManager.Instance?.Close(eUI_TYPE.Store);
        UIManager.Instance?.Open(eUI_TYPE.Store, new StoreParam(StoreManager.GetStoreType(store), store));
    }
}
