using Ardo.Items;
using Ardo.Ui;
using money_meta;

namespace Ardo.Commerce;

/// <summary>Asks for confirmation before the player buys, offers or cancels something.</summary>
public sealed class AuctionMsgBoxUI_Check : UIBase2D, IUIParam<AuctionMsgBoxUI_Check.AuctionMsgBoxUI_CheckParam>
{
    public Label m_lbTitle = null!, m_lbText = null!;

    /// <summary>Hidden when there is no price.</summary>
    public PriceAsset m_price = null!;

    AuctionMsgBoxUI_CheckParam m_param;

    public static void Ask(AuctionMsgBoxUI_CheckParam param) =>
        UIManager.Instance?.Open<AuctionMsgBoxUI_Check, AuctionMsgBoxUI_CheckParam>(eUI_TYPE.AuctionPopupCheck, param);

    public override eUI_TYPE GetUIType() => eUI_TYPE.AuctionPopupCheck;

    public void Set(AuctionMsgBoxUI_CheckParam param)
    {
        m_param = param;
        (m_lbTitle.Text, m_lbText.Text) = (param.Title, param.Text);
        m_price.SetVisible(param.Amount > 0);
        if (param.Amount > 0) m_price.Set(param.Money, UiFormat.Number(param.Amount));
    }

    [Bound]
    void OnConfirm()
    {
        SelfClose();
        m_param.OnConfirm?.Invoke();
    }

    /// <param name="Amount">The price to pay or to ask for; 0 for none.</param>
    public readonly record struct AuctionMsgBoxUI_CheckParam(string Title, string Text, money_type_e Money, long Amount, Action? OnConfirm);
}
