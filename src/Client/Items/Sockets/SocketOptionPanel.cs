using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>
/// Shows the random options of a socket item. After a change, the new options are shown beside the old ones until the player accepts or rejects them.
/// </summary>
public sealed class SocketOptionPanel : Component
{
    public RowPool<SocketItemOption> m_gridNow = null!;
    public Label m_labelNowCombatPower = null!, m_labelCombat = null!;
    public Sprite m_spriteCombat = null!, m_coin = null!;
    public Label m_labelPolishingCost = null!;
    public Button m_btnPolishing = null!;

    /// <summary>Buttons to accept or reject new options, and the button to change the options. Only one of the two groups is visible.</summary>
    public Node m_objWorking = null!, m_objPolishing = null!;

    /// <summary>Animation with the socket item and the material, which covers the options while they are being changed.</summary>
    public Node m_objAni = null!;
    public ItemSlotUI m_aniSocket = null!, m_aniMaterial = null!;

    const float POLISHES = 1;

    SocketUI_Polishing? m_form;
    EnhancePreview m_offer = new();

    /// <summary>Hides the buttons while the socket item is being polished.</summary>
    Routine? m_coPressed;

    public void Show(SocketUI_Polishing form, EnhancePreview offer)
    {
        (m_form, m_offer) = (form, offer);
        m_coin.SpriteName = GameDataFunc.GetMoneyImgName(offer.Money);
        m_labelPolishingCost.Text = UiFormat.Number(offer.Price);
        m_labelPolishingCost.Color = InventoryManager.CheckEnoughPrice(offer.Money, offer.Price ?? 0)
            ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE;
        // The button looks disabled but stays clickable, because a click shows what is missing.
        m_btnPolishing.SetState(offer.DisabledReason == "" ? Button.State.Normal : Button.State.Disabled, immediate: false);
        m_gridNow.Fill(form.Options);
        int change = form.Power.Change;
        ShowButtons();
        m_labelCombat.Text = UiFormat.Number(Math.Abs(change));
        m_labelCombat.Color = change < 0 ? ConfigData.UIColor.STAT_DOWN_COLOR : ConfigData.UIColor.STAT_UP_COLOR;
        m_spriteCombat.SpriteName = StatArrow.GetArrowSpriteName(change < 0 ? -1 : 1);
    }

    [Bound]
    void OnPolish()
    {
        if (m_offer.DisabledReason != "")
        {
            InGameNoticeUI.ShowFeedbackMessage(m_offer.DisabledReason);
            return;
        }
        Play();
        Rest();
        m_form?.Confirm();
    }

    /// <summary>Plays the animation, which also hides the new options until it ends.</summary>
    void Play()
    {
        if (m_offer is not { TargetItem.IsValid: true, Materials: [var material, ..] }) return;
        m_aniSocket.Set(m_offer.TargetItem);
        m_aniMaterial.Set(material.MetaId, MetaTable.Instance.Get<item_data>(material.MetaId)?.Grade ?? 0, 0, 0);
        m_objAni.Active = true;
        WidgetTween.Replay(m_objAni);
    }

    [Bound]
    void OnApply() => Decide(apply: true);

    [Bound]
    void OnCancel() => Decide(apply: false);

    void Decide(bool apply)
    {
        Node.GetAbove<SocketUI>()?.m_bench.Flash();
        m_form?.Confirm(apply);
    }

    void Rest()
    {
        m_coPressed?.Stop();
        m_coPressed = After(POLISHES, () =>
        {
            m_coPressed = null;
            if (m_objAni.Active) Node.GetAbove<SocketUI>()?.m_bench.Flash();
            m_objAni.Active = false;
            ShowButtons();
        }, realTime: true);
        ShowButtons();
    }

    void ShowButtons()
    {
        bool waits = m_form?.IsWaiting == true;
        (m_objWorking.Active, m_objPolishing.Active) = (waits && m_coPressed is null, !waits && m_coPressed is null);
        m_labelCombat.Active = m_spriteCombat.Active = m_objWorking.Active;
        (int now, int change) = m_form?.Power ?? default;
        m_labelNowCombatPower.Text = m_objWorking.Active ? $"{UiFormat.Number(now)} → {UiFormat.Number(now + change)}" : UiFormat.Number(now);
    }
}
