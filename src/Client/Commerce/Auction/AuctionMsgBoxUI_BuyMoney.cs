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
    public PriceAsset m_gets = null!, m_price = null!;
    public Button m_btnLess = null!, m_btnMore = null!, m_btnConfirm = null!;

    AuctionSelling m_sale = new();
    int m_nAmount;

    public override eUI_TYPE GetUIType() => eUI_TYPE.AuctionPopupBuyMoney;

    public void Set(AuctionMsgBoxUI_BuyMoneyParam param)
    {
        m_sale = param.Sale;
        SetAmount(AuctionRules.Left(m_sale));
    }

    /// <summary>Accepts any amount, because the player may still be typing. The button is disabled while the amount can't be bought.</summary>
    void SetAmount(long amount)
    {
        m_nAmount = (int)Math.Clamp(amount, 0, AuctionRules.Left(m_sale));
        int price = AuctionRules.PriceOf(m_sale, m_nAmount);
        m_lbAmount.Text = UiFormat.Number(m_nAmount);
        m_lbMost.Text = LocalizeText.Translation(ALL_OF_IT, UiFormat.Number(AuctionRules.Left(m_sale)));
        StepButtons.Show(m_btnLess, m_btnMore, m_nAmount, AuctionRules.MONEY_STEP, AuctionRules.Left(m_sale));
        m_gets.Set(AuctionRules.MoneyOf(m_sale), UiFormat.Number(AuctionRules.Net(m_nAmount, money: true)));
        m_price.Set(AuctionRules.PaidIn(m_sale), UiFormat.Number(price));
        m_price.SetCountColor(GameDataFunc.GetMoneyValue(AuctionRules.PaidIn(m_sale)) < price ? ConfigData.UIColor.STAT_DOWN_COLOR : Color.White);
        m_btnConfirm.DisabledReason = AuctionRules.CanBuy(m_sale, m_nAmount) ? ""
            : GameDataFunc.GetShortagePriceMsg(AuctionRules.PaidIn(m_sale), price) is { Length: > 0 } missing ? missing
            : LocalizeText.Translation(m_nAmount == 0 ? HOW_MUCH
                : AuctionRules.MoneyOf(m_sale) == money_type_e.gold && m_nAmount % AuctionRules.MONEY_STEP != 0 ? IN_HUNDREDS : TOO_LITTLE);
    }

    [Bound]
    void OnLess() => SetAmount(Math.Max(AuctionRules.MONEY_STEP, m_nAmount - AuctionRules.MONEY_STEP));

    [Bound]
    void OnMore() => SetAmount(m_nAmount + AuctionRules.MONEY_STEP);

    [Bound]
    void OnMost() => SetAmount(AuctionRules.Left(m_sale));

    [Bound]
    void OnKeyPad() =>
        KeyPadNumber.Toggle(this, nameof(m_nAmount), () => m_nAmount, SetAmount, AuctionRules.Left(m_sale), new(390, 0, 0), auctionMoney: true);

    [Bound]
    void OnConfirm()
    {
        if (!AuctionRules.CanBuy(m_sale, m_nAmount) || !AuctionRules.CheckEnough(AuctionRules.PaidIn(m_sale), AuctionRules.PriceOf(m_sale, m_nAmount))) return;
        AuctionActions.Buy(m_sale, m_nAmount);
        SelfClose();
    }

    public readonly record struct AuctionMsgBoxUI_BuyMoneyParam(AuctionSelling Sale);
}
