using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;
using money_meta;
using storeproduct_meta;
using static Ardo.Commerce.VehiclePurchaseButtonItem;

namespace Ardo.Commerce;

// Gacha draws that cost tickets. Missing tickets can be paid in another currency.
public sealed partial class StoreManager
{
    const int ATTENTION = 50057, EXCHANGE_TICKETS = 900970927, NO_TICKETS = 900970929;

    /// <summary>Determines whether the player has enough tickets, and how much of another currency would replace the missing tickets.</summary>
    public static void GetVehiclePurchaseState(storeproduct_data product, out VEHICLE_PURCHASE_STATE eState, out int nShort)
    {
        (_, long instead) = TicketSubstitutes.PriceOf(product, product.Price1_value, GameDataFunc.GetMoneyValue(product.Price1_type));
        nShort = (int)Math.Min(int.MaxValue, instead);
        eState = nShort == 0 ? VEHICLE_PURCHASE_STATE.NOTSHORT
            : InventoryManager.CheckEnoughPrice(product.Exchange_type, nShort) ? VEHICLE_PURCHASE_STATE.SHORTTICKET : VEHICLE_PURCHASE_STATE.SHORTALL;
    }

    /// <summary>Buys one draw. If the player has too few tickets, asks first whether to pay in another currency.</summary>
    /// <param name="bReSummon">Whether the player buys in the result window of the last draw. The buttons there are enabled again if he declines.</param>
    public static void PurchaseVehicle(
        VEHICLE_PURCHASE_STATE eState, money_type_e eShortType, money_type_e eExchangeType, int nShort, int nProductId, int nPrice, bool bReSummon)
    {
        string ticket = GameDataFunc.GetMoneyLocalizeName(eShortType);
        switch (eState)
        {
            case VEHICLE_PURCHASE_STATE.NOTSHORT:
                BuyOne();
                break;
            case VEHICLE_PURCHASE_STATE.SHORTTICKET:
                Ask(LocalizeText.Translation(EXCHANGE_TICKETS, ticket), BuyOne);
                break;
            case VEHICLE_PURCHASE_STATE.SHORTALL:
                Ask(LocalizeText.Translation(NO_TICKETS, ticket), null);
                break;
        }

        void BuyOne() => Buy(nProductId, nPrice);

        void Ask(string message, Action? ok) => UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(
            eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyWithHaveParam(LocalizeText.Translation(ATTENTION), message,
                eExchangeType, nShort, ok, Return));

        void Return()
        {
            if (bReSummon) UIManager.Instance?.Get<GachaResultUI>(eUI_TYPE.GachaResult)?.SetProduct(nProductId, bFree: false);
        }
    }
}
