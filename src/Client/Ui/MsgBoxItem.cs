/*
 * Shows one request at a time and passes the player's answer back to whoever asked. Initialize
 * wires the buttons and must come first; Set then fills in the texts, the layout and the callbacks
 * of a request. A click runs its callback through Answer, and Close then drops the callbacks,
 * reports the tick and tells the owner. The click handlers stay wired between requests and read
 * whichever callbacks are current.
 */
using Ardo.Data;

namespace Ardo.Ui;

/// <summary>The page of the message box: a layout of buttons and a content for each request.</summary>
public sealed partial class MsgBoxItem : Component
{
    const int CONFIRM = 20109;
    const int CANCEL = 20110;

    public Label m_lbTitle = null!;
    public OneButton m_OneButton = null!;
    public TwoButton m_TwoButton = null!;
    public ThreeButton m_ThreeButton = null!;
    public OneButton? m_BigOneButton;
    public TwoButton? m_BigTwoButton;
    public PopUpContentsBase m_PopUpBase = null!;
    public Button? m_btnNotShow;
    public Node? m_objNotShowCheck;

    Action? m_onClose;
    Action? m_onEvent1;
    Action? m_onEvent2;
    Action? m_onEvent3;
    Action<bool>? m_onNotShow;
    bool m_bNotShow;

    public MsgBoxUI.eBTN_TYPE p_btnType { get; private set; }

    /// <summary>
    /// The two big layouts may be missing, so users of this list must pass over null.
    /// </summary>
    IEnumerable<ButtonBase?> Layouts => [m_OneButton, m_TwoButton, m_ThreeButton, m_BigOneButton, m_BigTwoButton];

    /// <summary>
    /// Call it once, because each call adds the click handlers again. Zip stops at the shorter
    /// side: a single button gets only confirm, and two buttons get confirm and cancel.
    /// </summary>
    public void Initialize(Action onClose)
    {
        m_onClose = onClose;
        foreach (ButtonBase layout in Layouts.OfType<ButtonBase>())
            foreach ((ButtonInfo button, Action click) in layout.Buttons.Zip([OnClickConfirm, OnClickCancel, OnClickThree]))
                button.btnObject.Clicked.Add(click);
        m_btnNotShow?.Clicked.Add(OnClickNotShow);
    }

    public void Set(MsgBoxUI.MsgInfo info)
    {
        m_lbTitle.Text = info.title;
        ShowButtons(info);
        (m_onEvent1, m_onEvent2, m_onEvent3, m_onNotShow) = (info.onEvent1, info.onEvent2, info.onEvent3, info.onNotShow);
        // A tick for one request must not silence the next.
        m_bNotShow = false;
        m_objNotShowCheck?.Active = false;
        // The button needs both the matching type and a callback that can receive the tick.
        m_btnNotShow?.Node.Active = info is { ePopUpType: MsgBoxUI.ePOPUP_TYPE.ChkNotShow, onNotShow: not null };
        m_PopUpBase.SetActive(true);
        m_PopUpBase.SetDesc(info.description);
    }

    /// <summary>
    /// Call it after Set, which writes the captions of the shown layout itself. The normal and the
    /// big layout both get the text, whichever is visible.
    /// </summary>
    public void SetOneButtonName(string text) => SetNames([m_OneButton, m_BigOneButton], text);

    public void SetTwoButtonName(string text1, string text2) => SetNames([m_TwoButton, m_BigTwoButton], text1, text2);

    public void SetThreeButtonName(string text1, string text2, string text3) => SetNames([m_ThreeButton], text1, text2, text3);

    public void OnClickConfirm() => Answer(m_onEvent1);

    public void OnClickCancel() => Answer(m_onEvent2);

    public void OnClickThree() => Answer(m_onEvent3);

    /// <summary>
    /// Only flips the tick and its mark; the callback hears the final value in Close, so two clicks
    /// report false.
    /// </summary>
    public void OnClickNotShow()
    {
        m_bNotShow = !m_bNotShow;
        m_objNotShowCheck?.Active = m_bNotShow;
    }

    public void Close()
    {
        (m_onEvent1, m_onEvent2, m_onEvent3) = (null, null, null);
        Action<bool>? notShow = m_onNotShow;
        // Cleared before the call, so a callback that leads back into Close is not told twice. The
        // tick is reported on every close, also as false. m_onClose is kept for the next request.
        m_onNotShow = null;
        notShow?.Invoke(m_bNotShow);
        m_onClose?.Invoke();
    }

    static void SetNames(IEnumerable<ButtonBase?> layouts, params string[] texts)
    {
        foreach (ButtonBase layout in layouts.OfType<ButtonBase>())
            foreach ((ButtonInfo button, string text) in layout.Buttons.Zip(texts))
                button.lbText.Text = text;
    }

    /// <summary>
    /// The callback runs while the box is still open, and Close follows even when there is none. If
    /// the callback throws, Close is not reached.
    /// </summary>
    void Answer(Action? action)
    {
        action?.Invoke();
        Close();
    }

    void ShowButtons(MsgBoxUI.MsgInfo info)
    {
        p_btnType = info.btnType;
        // Everything goes off first, so at most one layout is visible. An unknown type, or a big
        // layout that is missing, leaves no buttons at all.
        foreach (ButtonBase? layout in Layouts) layout?.SetActive(false);
        ButtonBase? shown = info.btnType switch
        {
            MsgBoxUI.eBTN_TYPE.OneButton => m_OneButton,
            MsgBoxUI.eBTN_TYPE.TwoButton => m_TwoButton,
            MsgBoxUI.eBTN_TYPE.ThreeButton => m_ThreeButton,
            MsgBoxUI.eBTN_TYPE.OneBigButton => m_BigOneButton,
            MsgBoxUI.eBTN_TYPE.TwoBigButton => m_BigTwoButton,
            _ => null,
        };
        // Three captions are always offered, and a layout takes as many as it has buttons:
        // OneButton uses only the first. The third has no standard text and is taken as given.
        SetNames([shown], Or(info.text1, CONFIRM), Or(info.text2, CANCEL), info.text3);
        shown?.SetActive(true);

        static string Or(string text, int standard) => text == "" ? LocalizeText.Translation(standard) : text;
    }
}
