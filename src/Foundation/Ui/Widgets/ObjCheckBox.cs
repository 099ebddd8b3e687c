namespace Ardo.Ui;

/// <summary>A check box made of a button and a tick mark.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class ObjCheckBox
{
    public Node? m_obj;
    public Button? m_btn;
    public Node? m_objCheck;
    public bool m_bActive;

    Action? m_onClick;

    /// <summary>Sets the click action; a second call replaces it.</summary>
    public void Initialize(Action? onClickAction)
    {
        m_onClick = onClickAction;
        m_btn?.Clicked.Add(OnPressed);
    }

    public void Initialize(Action<int>? onClickAction, int nIndex) => Initialize(() => onClickAction?.Invoke(nIndex));

    public void SetInfo(bool bActive) => OnSetActive(bActive);

    public void OnSetActive(bool bActive)
    {
        m_bActive = bActive;
        m_objCheck?.Active = bActive;
    }

    public bool IsActive() => m_bActive;

    public void OnClick() => OnSetActive(!m_bActive);

    void OnPressed()
    {
        OnClick();
        m_onClick?.Invoke();
    }
}
