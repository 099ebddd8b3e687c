using Ardo.Ui;

namespace Ardo.Items;

/// <summary>The further values of a jewel. After a polish the new ones stand beside them, and wait for the player's word.</summary>
public sealed class SocketOptionPanel : Component
{
    public RowPool<JewelOption> m_gridNow = null!;
    public Label m_labelNowCombatPower = null!, m_labelCombat = null!;
    public Sprite m_spriteCombat = null!, m_coin = null!;
    public Label m_labelPolishingCost = null!;
    public Button m_btnPolishing = null!;

    /// <summary>The one is shown while new values wait, the other until then.</summary>
    public Node m_objWorking = null!, m_objPolishing = null!;

    SocketUI_Polishing? m_form;
    string m_strMissing = "";

    public void Show(SocketUI_Polishing form, BenchOffer offer)
    {
        (m_form, m_strMissing) = (form, offer.Missing);
        m_objPolishing.Active = !form.IsWaiting;
        m_coin.SpriteName = GameDataFunc.GetMoneyImgName(offer.Money);
        m_labelPolishingCost.Text = $"{offer.Price:n0}";
        m_labelPolishingCost.Color = InventoryManager.CheckEnoughPrice(offer.Money, offer.Price ?? 0)
            ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE;
        // It looks off and still takes touches, to say what is missing.
        m_btnPolishing.SetState(m_strMissing == "" ? Button.State.Normal : Button.State.Disabled, immediate: false);
        m_gridNow.Fill(form.Options);
        (int now, int change) = form.Power;
        m_labelNowCombatPower.Text = now.ToString("n0");
        m_objWorking.Active = m_labelCombat.Active = m_spriteCombat.Active = form.IsWaiting;
        m_labelCombat.Text = Math.Abs(change).ToString("n0");
        m_labelCombat.Color = change < 0 ? ConfigData.UIColor.STAT_DOWN_COLOR : ConfigData.UIColor.STAT_UP_COLOR;
        m_spriteCombat.SpriteName = StatArrow.GetArrowSpriteName(change);
    }

    [Bound]
    void OnPolish()
    {
        if (m_strMissing == "") m_form?.Dare();
        else InGameNoticeUI.ShowFeedbackMessage(m_strMissing);
    }

    [Bound]
    void OnApply() => m_form?.Confirm(apply: true);

    [Bound]
    void OnCancel() => m_form?.Confirm(apply: false);
}
