/*
 * Lets the player choose a part of a currency offer and buys it. Set stores the offer and
 * preselects all that is left; from then on, each change of the counter runs ShowAmount, which
 * updates amounts, price and button. Initialize must have subscribed ShowAmount before, as nothing
 * else calls it.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_auction;
using money_meta;

namespace Ardo.Commerce;

/// <summary>Asks how much of an offered currency to buy.</summary>
public sealed class AuctionMsgBoxUI_BuyMoney : UIBase2D, IUIParam<AuctionMsgBoxUI_BuyMoney.AuctionMsgBoxUI_BuyMoneyParam>
{
    const int ALL_OF_IT = 82430, HOW_MUCH = 82418, IN_HUNDREDS = 82498, TOO_LITTLE = 82499;

    public Label m_lbAmount = null!, m_lbMost = null!;
    public SetCountUI m_count = null!;
    public PriceAsset m_gets = null!, m_price = null!;
    public Button m_btnConfirm = null!;

    AuctionSelling m_sale = new();

    public override eUI_TYPE GetUIType() => eUI_TYPE.AuctionPopupBuyMoney;

    public override void Initialize()
    {
        m_count.Step = AuctionRules.MONEY_STEP;
        On(m_count.Changed, ShowAmount);
    }

    public void Set(AuctionMsgBoxUI_BuyMoneyParam param)
    {
        m_sale = param.Sale;
        m_count.Initialzie(AuctionRules.Left(m_sale));
        m_count.SetCount(AuctionRules.Left(m_sale));
    }

    /// <summary>Shows the amount and its price. The button is disabled while the amount can't be bought, since the player may still be typing.</summary>
    void ShowAmount()
    {
        int amount = m_count.GetNowCount(), price = AuctionRules.PriceOf(m_sale, amount);
        m_lbAmount.Text = UiFormat.Number(amount);
        m_lbMost.Text = LocalizeText.Translation(ALL_OF_IT, UiFormat.Number(AuctionRules.Left(m_sale)));
        // The fee is taken from the currency received, not added to the price.
        m_gets.Set(AuctionRules.MoneyOf(m_sale), UiFormat.Number(AuctionRules.Net(amount, money: true)));
        m_price.Set(AuctionRules.PaidIn(m_sale), UiFormat.Number(price));
        m_price.SetCountColor(GameDataFunc.GetMoneyValue(AuctionRules.PaidIn(m_sale)) < price ? ConfigData.UIColor.STAT_DOWN_COLOR : Color.White);
        // CanBuy doesn't look at the player's balance, so a valid amount leaves the button enabled
        // even if he can't pay; OnConfirm checks that. For an invalid amount, the first matching
        // reason wins: missing money, no amount, gold that isn't a multiple of MONEY_STEP, and
        // otherwise too little.
        m_btnConfirm.DisabledReason = AuctionRules.CanBuy(m_sale, amount) ? ""
            : GameDataFunc.GetShortagePriceMsg(AuctionRules.PaidIn(m_sale), price) is { Length: > 0 } missing ? missing
            : LocalizeText.Translation(amount == 0 ? HOW_MUCH
                : AuctionRules.MoneyOf(m_sale) == money_type_e.gold && amount % AuctionRules.MONEY_STEP != 0 ? IN_HUNDREDS : TOO_LITTLE);
    }

    [Bound]
    void OnKeyPad() => m_count.ToggleKeyPad(new(390, 0, 0), auctionMoney: true);

    [Bound]
    void OnConfirm()
    {
        int amount = m_count.GetNowCount();
        // CheckEnough comes last because it shows a message when money is missing.
        if (!AuctionRules.CanBuy(m_sale, amount) || !AuctionRules.CheckEnough(AuctionRules.PaidIn(m_sale), AuctionRules.PriceOf(m_sale, amount))) return;
        AuctionActions.Buy(m_sale, amount);
        SelfClose();
    }

    public readonly record struct AuctionMsgBoxUI_BuyMoneyParam(AuctionSelling Sale);
}
