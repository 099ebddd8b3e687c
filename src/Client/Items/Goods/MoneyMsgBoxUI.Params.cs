using gamegoods_meta;
using money_meta;

namespace Ardo.Items;

public sealed partial class MoneyMsgBoxUI
{
    public class MoneyMsgBoxParam(
        string title = "", string message = "", int count = 0, Action? ok = null, Action? cancel = null, string countMessage = "")
    {
        public string Title => title;

        public string Message => message;

        public int nCount => count;

        public string CountMessage => countMessage;

        public Action? onOK => ok;

        public Action? onCancel => cancel;
    }

    /// <summary>Asks for a payment.</summary>
    public class MoneyMsgBoxMoneyParam(string title, string message, money_type_e type, int count, Action? ok, Action? cancel = null)
        : MoneyMsgBoxParam(title, message, count, ok, cancel)
    {
        public money_type_e eType => type;
    }

    /// <summary>Asks for a payment and shows the player's amount.</summary>
    public sealed class MoneyMsgBoxMoneyWithHaveParam(
        string title, string message, money_type_e type, int count, Action? ok, Action? cancel = null)
        : MoneyMsgBoxMoneyParam(title, message, type, count, ok, cancel);

    /// <summary>Asks for a payment in tickets; <c>purchase</c> shows a button with the price instead of OK.</summary>
    public sealed class MoneyMsgBoxMoneyTicektParam(
        string title, string message, money_type_e type, bool purchase, int count, string countMessage, Action? ok, Action? cancel = null)
        : MoneyMsgBoxParam(title, message, count, ok, cancel, countMessage)
    {
        public money_type_e eType => type;

        public bool m_Purchase => purchase;
    }

    /// <summary>A reward with a text; not shown by the message box.</summary>
    public sealed class MoneyMsgBoxRewardParam(
        string title, string message, ardo_define.RewardType_e type, int count, Action? ok, Action? cancel = null)
        : MoneyMsgBoxParam(title, message, count, ok, cancel)
    {
        public ardo_define.RewardType_e eType => type;
    }

    /// <summary>Offers more of a currency.</summary>
    public sealed class MoneyMsgBoxGoodsParam(gamegoods_data goods, int count, Action? ok = null)
        : MoneyMsgBoxParam(count: count, ok: ok)
    {
        public gamegoods_data gamegoodsMeta => goods;
    }
}
