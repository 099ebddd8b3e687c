using Ardo.Data;
using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

// Whether the player can pay, and what he is told when he can't.
public sealed partial class InventoryManager
{
    const int SHORT_OF_MONEY = 23432;

    /// <summary>Real money is asked for by the store itself, so there is always enough.</summary>
    public static bool CheckEnoughPrice(money_type_e eType, long nValue) =>
        eType == money_type_e.real_money || GetShortagePrice(eType, nValue) <= 0;

    /// <summary>What is missing; 0 or less when there is enough.</summary>
    public static long GetShortagePrice(money_type_e eType, long lPrice) => lPrice - GameDataFunc.GetMoneyValue(eType);

    /// <summary>Empty when there is enough, and for prices that are things.</summary>
    public static string GetShortagePriceMsg(money_type_e eType, long lPrice)
    {
        long missing = GetShortagePrice(eType, lPrice);
        if (missing < 1 || eType is 0 or money_type_e.item) return "";
        string name = GameDataFunc.MoneyShortageName(eType) is not 0 and int own ? LocalizeText.Translation(own) : GameDataFunc.GetMoneyLocalizeName(eType, 0);
        return LocalizeText.Translation(SHORT_OF_MONEY, name, Say.Number(missing));
    }

    /// <summary>Tells the player what is missing.</summary>
    public static void PrintShortageMoneyValue(money_type_e eType, long lPrice)
    {
        if (GetShortagePriceMsg(eType, lPrice) is { Length: > 0 } message) InGameNoticeUI.ShowFeedbackMessage(message);
    }

    /// <summary>Whether the player can pay; if not, he is told what is missing.</summary>
    public static bool CheckPriceAndShowMessage(money_type_e type, long value)
    {
        if (CheckEnoughPrice(type, value)) return true;
        PrintShortageMoneyValue(type, value);
        return false;
    }
}
