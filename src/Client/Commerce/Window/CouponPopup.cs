using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Commerce;

/// <summary>Lets the player enter a coupon code. Also available in the lobby.</summary>
public sealed class CouponPopup : UIBase2D
{
    public InputField m_input = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CouponPopup;

    [Bound]
    void OnConfirm()
    {
        if (m_input.Value.Trim() is { Length: > 0 } code) NetworkManager.Instance?.cq_coupon_use(code);
        else App.Post(() => m_input.Selected = true);
    }
}
