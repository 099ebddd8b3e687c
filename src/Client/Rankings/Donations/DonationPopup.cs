/*
 * Lets the player choose an amount between 0 and Most and sends it to the server. The buttons and
 * the keypad all go through SetValue, which limits the amount and updates the label, the step
 * buttons and the donate button together. The window doesn't close itself after sending.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using money_meta;

namespace Ardo.Rankings;

/// <summary>Asks how much the player wants to donate.</summary>
public sealed class DonationPopup : UIBase2D, IUIParam<DonationPopup.Param>
{
    const int NOTHING = 901004978;

    public Label m_lblValue = null!, m_lblCurDonation = null!, m_lblMyMoney = null!;
    public Button m_btnLess = null!, m_btnMore = null!;
    public UIButtonMultiWidget m_btnDonate = null!;

    /// <summary>
    /// The chosen amount. Change it only through SetValue, or the widgets no longer match it.
    /// </summary>
    long m_donationVal;

    /// <param name="curPoint">What the player has donated this season.</param>
    public readonly record struct Param(long curPoint);

    /// <summary>The most that can be donated at once: all that the player has, limited to the 32 bits of the message's field.</summary>
    static long Most => Math.Min(GameDataFunc.GetMoneyValue(money_type_e.auction_diamond), int.MaxValue);

    public override eUI_TYPE GetUIType() => eUI_TYPE.DonationPopup;

    public override void Initialize() => m_btnDonate.AddDisableCallback(() => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOTHING)));

    public void Set(Param param)
    {
        m_lblCurDonation.Text = UiFormat.Number(param.curPoint);
        m_lblMyMoney.Text = UiFormat.Number(Most);
        SetValue(0);
    }

    void SetValue(long amount)
    {
        // Most is read again on each change, so the limit follows the current balance.
        m_donationVal = Math.Clamp(amount, 0, Most);
        m_lblValue.Text = UiFormat.Number(m_donationVal);
        StepButtons.Show(m_btnLess, m_btnMore, m_donationVal, 1, Most);
        m_btnDonate.isEnabled = m_donationVal > 0;
    }

    [Bound]
    void OnClick_KeyPad() => KeyPadNumber.Toggle(this, () => m_donationVal, SetValue, Most, new(390, 0, 0));

    [Bound]
    void OnClick_Plus() => SetValue(m_donationVal + 1);

    /// <summary>
    /// Stops at 1. From 0 it asks for 1, which SetValue lowers to 0 if the player has nothing.
    /// </summary>
    [Bound]
    void OnClick_Minus() => SetValue(Math.Max(1, m_donationVal - 1));

    /// <summary>
    /// An amount of 50 becomes 1, while 0 stays 0.
    /// </summary>
    [Bound]
    void OnClick_Min() => SetValue(Math.Min(1, m_donationVal));

    [Bound]
    void OnClick_Max() => SetValue(Most);

    [Bound]
    void OnClick_Donate()
    {
        // The cast can't overflow, because Most never exceeds int.MaxValue.
        if (m_donationVal > 0) NetworkManager.Instance?.cq_donation_npc(money_type_e.auction_diamond, (int)m_donationVal);
    }
}
