using Ardo.Items;
using Ardo.Ui;
using ardo_msg_auction;
using money_meta;

namespace Ardo.Commerce;

/// <summary>Shows the proceeds of an offer or purchase after the fee, and lets the player collect them.</summary>
public sealed class AuctionMsgBoxUI_History : UIBase2D, IUIParam<AuctionMsgBoxUI_History.AuctionMsgBoxUI_HistoryParam>
{
    /// <summary>Only for offers of currency: the amount offered and the amount sold.</summary>
    public PriceAsset m_offered = null!, m_sold = null!;

    public PriceAsset m_gross = null!, m_fee = null!, m_net = null!;
    public Node m_objMoney = null!;

    AuctionMsgBoxUI_HistoryParam m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.AuctionPopupHistoryMoney;

    public void Set(AuctionMsgBoxUI_HistoryParam param)
    {
        m_param = param;
        AuctionSelling sale = param.Sale ?? param.Purchase!.Selling;
        bool money = AuctionRules.IsMoney(sale);
        (int gross, money_type_e paid) = param.Purchase is { } purchase
            ? (purchase.Money, AuctionRules.MoneyOf(sale)) : (AuctionRules.Gross(sale), AuctionRules.PaidIn(sale));
        int net = AuctionRules.Net(gross, money);
        m_objMoney.Active = money && param.Sale is not null;
        m_offered.Set(AuctionRules.MoneyOf(sale), UiFormat.Number(sale.Money));
        m_sold.Set(AuctionRules.MoneyOf(sale), UiFormat.Number(sale.Sold_money));
        m_gross.Set(paid, UiFormat.Number(gross));
        m_fee.Set(paid, UiFormat.Number(gross - net));
        m_net.Set(paid, UiFormat.Number(net));
    }

    [Bound]
    void OnConfirm()
    {
        SelfClose();
        if (m_param.Sale is { } sale) AuctionActions.Collect(sale);
        else if (m_param.Purchase is { } purchase) AuctionActions.Collect(purchase);
    }

    /// <summary>Holds either a sale or a purchase; the other value is null.</summary>
    public readonly record struct AuctionMsgBoxUI_HistoryParam(AuctionSelling? Sale, AuctionBuying? Purchase = null);
}
