using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

// Whether the player can pay, and what he is told when he can't.
public sealed partial class InventoryManager
{
    /// <summary>Real money is asked for by the store itself, so there is always enough.</summary>
    public static bool CheckEnoughPrice(money_type_e eType, long nValue) =>
        eType == money_type_e.real_money || GameDataFunc.GetShortagePrice(eType, nValue) <= 0;

    /// <summary>Tells the player what is missing.</summary>
    public static void PrintShortageMoneyValue(money_type_e eType, long lPrice)
    {
        if (GameDataFunc.GetShortagePriceMsg(eType, lPrice) is { Length: > 0 } message) InGameNoticeUI.ShowFeedbackMessage(message);
    }

    /// <summary>Whether the player can pay; if not, he is told what is missing.</summary>
    public static bool CheckPriceAndShowMessage(money_type_e type, long value)
    {
        if (CheckEnoughPrice(type, value)) return true;
        PrintShortageMoneyValue(type, value);
        return false;
    }
}
