/*
 * Selects, labels and prepares the buttons of the message box. ShowButtons maps the request's
 * button type to a layout, hides the others, sets the captions and then does the extra work for
 * revival, price and delayed layouts. Captions are matched to buttons by position, so the order of
 * each layout's Buttons matters. The Set...Name methods can change captions afterwards, until the
 * next request.
 */
using Ardo.Data;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Ui;

// The button layouts of the message box, one per button type.
public sealed partial class MsgBoxItem
{
    const int CONFIRM = 20109, CANCEL = 20110, LEAVE_DUNGEON = 20808, CONFIRM_IN = 901005224;

    public OneButton m_OneButton = null!;
    public TwoButton m_TwoButton = null!;
    public ThreeButton m_ThreeButton = null!;
    public TwoButtonRevival? m_TwoButtonRevival;
    public TwoButtonMoney? m_TwoButtonMoney;
    public TwoButtonDelayedEnable? m_TwoButtonDelayed;
    public TwoButton? m_TwoButtonDungeon;
    public OneButton? m_BigOneButton;
    public TwoButton? m_BigTwoButton;
    public ThreeButton? m_BigDeployButtons;

    /// <summary>
    /// Leaves out optional layouts that aren't set. A new layout must be added here too, because
    /// Initialize attaches the click handlers and ShowButtons hides unused layouts through this
    /// list.
    /// </summary>
    IEnumerable<ButtonBase> Layouts => ((IEnumerable<ButtonBase?>)
    [
        m_OneButton, m_TwoButton, m_ThreeButton, m_TwoButtonRevival, m_TwoButtonMoney, m_TwoButtonDelayed, m_TwoButtonDungeon,
        m_BigOneButton, m_BigTwoButton, m_BigDeployButtons,
    ]).OfType<ButtonBase>();

    public void SetOneButtonName(string text) => SetNames([m_OneButton, m_BigOneButton], text);

    public void SetTwoButtonName(string text1, string text2) => SetNames([m_TwoButton, m_BigTwoButton], text1, text2);

    public void SetThreeButtonName(string text1, string text2, string text3) => SetNames([m_ThreeButton], text1, text2, text3);

    /// <summary>
    /// Names the normal and the big variant alike, whichever is showing. Zip stops at the shorter
    /// side, so surplus texts are ignored.
    /// </summary>
    static void SetNames(IEnumerable<ButtonBase?> layouts, params string[] texts)
    {
        foreach (ButtonBase layout in layouts.OfType<ButtonBase>())
            foreach ((ButtonInfo button, string text) in layout.Buttons.Zip(texts))
                button.lbText.Text = text;
    }

    /// <summary>
    /// Pairs captions with as many buttons as the layout has. With two buttons, an empty text1 and
    /// "No" as text2, the first shows the standard text 20109 and the second "No". A null layout
    /// does nothing.
    /// </summary>
    static void Name(ButtonBase? layout, MsgInfo info)
    {
        // For dismantling, text1 is the yield, and for an item its slot's background, not the caption of the first button.
        string first = info.ePopUpType is ePOPUP_TYPE.Dismantal or ePOPUP_TYPE.OneItemSlot ? "" : info.text1;
        (string, int)[] captions = [(first, CONFIRM), (info.text2, CANCEL), (info.text3, 0)];
        foreach ((ButtonInfo button, (string text, int standard)) in layout?.Buttons.Zip(captions) ?? [])
            button.SetTextConfirm(text, standard);
    }

    void ShowButtons(MsgInfo info)
    {
        p_btnType = info.btnType;
        // A countdown from the previous request would otherwise go on changing the caption and
        // enable the confirm button early.
        StopRoutines();
        ButtonBase? shown = LayoutOf(info.btnType);
        // The current layout is never deactivated, not even for a moment: that would interrupt a click while a countdown updates the text.
        foreach (ButtonBase layout in Layouts) layout.SetActive(layout == shown);
        if (info.btnType == eBTN_TYPE.DungeonExitButton) shown?.Buttons.First().SetTextConfirm(info.text1, LEAVE_DUNGEON);
        // The layout SpecialDeployButton has fixed captions.
        else if (info.btnType != eBTN_TYPE.SpecialDeployButton) Name(shown, info);
        switch (shown)
        {
            case TwoButtonRevival revival: FeatureServices.Get<IRevivalBox>().Offer(revival, info); break;
            case TwoButtonMoney money: ShowPrice(money, info); break;
            case TwoButtonDelayedEnable delayed: StartRoutine(CoProcessDelayedEnable(delayed.btnInfo1)); break;
        }
    }

    /// <summary>
    /// Returns null for an unknown type or an optional layout that isn't set; ShowButtons then
    /// hides all layouts and names nothing.
    /// </summary>
    ButtonBase? LayoutOf(eBTN_TYPE type) => type switch
    {
        eBTN_TYPE.OneButton => m_OneButton,
        eBTN_TYPE.TwoButton => m_TwoButton,
        eBTN_TYPE.ThreeButton => m_ThreeButton,
        eBTN_TYPE.RevivalButton => m_TwoButtonRevival,
        eBTN_TYPE.MoneyButton => m_TwoButtonMoney,
        eBTN_TYPE.OneBigButton => m_BigOneButton,
        eBTN_TYPE.TwoBigButton => m_BigTwoButton,
        eBTN_TYPE.DungeonExitButton => m_TwoButtonDungeon,
        eBTN_TYPE.SpecialDeployButton => m_BigDeployButtons,
        eBTN_TYPE.TwoButtonDelayed => m_TwoButtonDelayed,
        _ => null,
    };

    static void ShowPrice(TwoButtonMoney layout, MsgInfo info)
    {
        ButtonInfo pay = layout.btnInfo1;
        pay.lbText.Text = info.text1;
        // The balance is checked only if the request asks for it and the money type is numbered
        // gold or higher. Otherwise the price counts as affordable.
        bool check = info.checkAvailable && info.moneyType >= money_meta.money_type_e.gold;
        bool possible = !check || GameDataFunc.GetShortagePrice(info.moneyType, info.costCount) < 1;
        // Written in both cases, because the layout is reused and would keep the reason from an
        // earlier request.
        pay.btnObject.DisabledReason = possible ? "" : GameDataFunc.GetShortagePriceMsg(info.moneyType, info.costCount);
        pay.lbText.Color = possible ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE;
        layout.sprMoneyImage.SpriteName = GameDataFunc.GetMoneyImgName(info.moneyType);
    }

    /// <summary>
    /// Counts down in whole seconds: a setting of 3 shows 3, 2 and 1, then enables the button. Zero
    /// or less enables it without a wait. The final caption is the standard one, even if the
    /// request supplied its own.
    /// </summary>
    static IEnumerator CoProcessDelayedEnable(ButtonInfo confirm)
    {
        confirm.btnObject.isEnabled = false;
        for (int left = ConfigManager.Instance.config.button_enable_cooltime; left > 0; left--)
        {
            confirm.lbText.Text = LocalizeText.Translation(CONFIRM_IN, left);
            yield return Wait.Seconds(1);
        }
        confirm.lbText.Text = LocalizeText.Translation(CONFIRM);
        confirm.btnObject.isEnabled = true;
    }
}
