using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

// Checks whether the player can pay a price.
public sealed partial class InventoryManager
{
    /// <summary>Whether the player can pay a price. Real money always counts as enough, because the store itself asks for it.</summary>
    public static bool CheckEnoughPrice(money_type_e eType, long nValue) =>
        eType == money_type_e.real_money || GameDataFunc.GetShortagePrice(eType, nValue) <= 0;

    /// <summary>Shows a message with the missing amount.</summary>
    public static void PrintShortageMoneyValue(money_type_e eType, long lPrice)
    {
        if (GameDataFunc.GetShortagePriceMsg(eType, lPrice) is { Length: > 0 } message) InGameNoticeUI.ShowFeedbackMessage(message);
    }

    /// <summary>Whether the player can pay a price; otherwise a message shows the missing amount.</summary>
    public static bool CheckPriceAndShowMessage(money_type_e type, long value)
    {
        if (CheckEnoughPrice(type, value)) return true;
        PrintShortageMoneyValue(type, value);
        return false;
    }
}
