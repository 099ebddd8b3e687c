/*
 * Fills a row with what is left of a currency offer, its price per 100 units and the price of the
 * whole remainder, then reports its index through MessageSender. Buying opens the amount dialog,
 * unless the model says that the limit for currency purchases is reached.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_auction;

namespace Ardo.Commerce;

/// <summary>An offer of currency.</summary>
public sealed class AuctionMoneyRow : Row<AuctionSelling>
{
    const int NO_PLACE = 51736;

    public PriceAsset m_amount = null!, m_each = null!, m_whole = null!;
    public Label m_lbTime = null!;

    public Button m_btnBuy = null!;

    protected override void Show(AuctionSelling sale)
    {
        m_amount.Set(AuctionRules.MoneyOf(sale), UiFormat.Number(AuctionRules.Left(sale)));
        // This rate comes from the full offer, so partial sales don't change it: 1,000 units for
        // 250 give 25.
        m_each.Set(AuctionRules.PaidIn(sale), UiFormat.Number(AuctionRules.PricePer100(sale)));
        m_whole.Set(AuctionRules.PaidIn(sale), UiFormat.Number(AuctionRules.PriceOf(sale, AuctionRules.Left(sale))));
        m_lbTime.Text = AuctionTexts.Remaining(sale.End_time);
        m_btnBuy.DisabledReason = AuctionRules.AccessProblem;
        MessageSender.Instance.AuctionTransactionListUpdate(Index);
    }

    [Bound]
    void OnBuy()
    {
        if (DataManager.Instance.Access<Auction>().IsBuyingMoneyMaxCount) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_PLACE));
        else
            UIManager.Instance?.Open<AuctionMsgBoxUI_BuyMoney, AuctionMsgBoxUI_BuyMoney.AuctionMsgBoxUI_BuyMoneyParam>(
                eUI_TYPE.AuctionPopupBuyMoney, new(Data));
    }
}
