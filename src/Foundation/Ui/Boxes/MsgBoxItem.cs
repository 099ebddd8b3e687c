namespace Ardo.Ui;

/// <summary>The visible part of the message box. Combines the buttons and the content that a request needs.</summary>
public sealed partial class MsgBoxItem : Component
{
    /// <summary>The height by which the panel shrinks without a title.</summary>
    const int TITLE_HEIGHT = 64;

    public Label m_lbTitle = null!;

    /// <summary>The title with the line below it.</summary>
    public Node? m_objTitle;

    /// <summary>The backgrounds of the normal and the larger panel.</summary>
    public Sprite? m_sprPlate, m_sprBigPlate;

    /// <summary>The normal panel and the larger one.</summary>
    public Node? m_objNormal, m_objBig;

    Action? m_onClose;
    Action? m_onEvent1;
    Action? m_onEvent2;
    Action? m_onEvent3;
    Action<bool>? m_onNotShow;
    bool m_bNotShow;

    public MsgBoxUI.eBTN_TYPE p_btnType { get; private set; }

    public void Initialize(Action onClose)
    {
        m_onClose = onClose;
        foreach (PopupBigContentBase content in (ReadOnlySpan<PopupBigContentBase>)[m_PopupDisMantal, m_PopupDeploy])
            (content.objNormalParent, content.objBigParent) = (m_objNormal, m_objBig);
        foreach (ButtonBase layout in Layouts)
            foreach ((ButtonInfo button, Action click) in layout.Buttons.Zip([OnClickConfirm, OnClickCancel, OnClickThree]))
                button.btnObject.Clicked.Add(click);
    }

    public void Set(MsgBoxUI.MsgInfo info)
    {
        m_lbTitle.Text = info.title;
        if (m_objTitle is { } head && m_sprPlate is { } plate) FitPlate(Node, head, plate, info.title != "");
        ShowButtons(info);
        (m_onEvent1, m_onEvent2, m_onEvent3, m_onNotShow) = (info.onEvent1, info.onEvent2, info.onEvent3, info.onNotShow);
        // The player's "don't show again" tick belongs to the previous request, so clear it.
        m_bNotShow = false;
        m_objNotShowCheck?.Active = false;
        ShowContents(info);
        // Panels grow upwards from the buttons. Move the page so that the panel stays in the middle of the screen.
        Sprite? shown = m_objBig is { Active: true } ? m_sprBigPlate : m_sprPlate;
        Node.LocalPosition = Node.LocalPosition with { Y = -shown?.Node.LocalPosition.Y ?? 0 };
    }

    public void OnClickConfirm() => Answer(m_onEvent1);

    public void OnClickCancel() => Answer(m_onEvent2);

    public void OnClickThree() => Answer(m_onEvent3);

    [Bound]
    public void OnClickNotShow()
    {
        m_bNotShow = !m_bNotShow;
        m_objNotShowCheck?.Active = m_bNotShow;
    }

    public void Close()
    {
        (m_onEvent1, m_onEvent2, m_onEvent3) = (null, null, null);
        Action<bool>? notShow = m_onNotShow;
        m_onNotShow = null;
        notShow?.Invoke(m_bNotShow);
        m_onClose?.Invoke();
    }

    /// <summary>Shows or hides the title, adapts the panel's height and keeps the panel centred.</summary>
    internal static void FitPlate(Node page, Node head, Sprite plate, bool bTitle)
    {
        if (head.Active == bTitle) return;
        head.Active = bTitle;
        int cut = bTitle ? -TITLE_HEIGHT : TITLE_HEIGHT;
        plate.Height -= cut;
        plate.Node.LocalPosition -= new Vector3(0, cut / 2, 0);
        page.LocalPosition += new Vector3(0, cut / 2, 0);
    }

    void Answer(Action? action)
    {
        action?.Invoke();
        Close();
    }
}
