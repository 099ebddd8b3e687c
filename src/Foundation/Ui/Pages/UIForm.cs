namespace Ardo.Ui;

/// <summary>An area of a large window, owned by a UIPage.</summary>
[Obsolete(ObsoleteReasons.PAGE)]
public abstract class UIForm : Component, UI.IForm
{
    bool m_bLockedToHide;

    protected UIPage? m_Owner { get; set; }

    /// <summary>The form's id within its page.</summary>
    public abstract int Type { get; }

    public virtual void Initialize(UIPage ui)
    {
        m_Owner = ui;
        Initialize();
    }

    public virtual void Initialize()
    {
    }

    public virtual void Release() => m_Owner = null;

    public virtual void Show()
    {
        m_bLockedToHide = false;
        Active(true);
    }

    public virtual bool Hide()
    {
        if (m_bLockedToHide) return false;
        Active(false);
        return true;
    }

    protected virtual void Active(bool active) => Node.Active = active;

    public abstract void Refresh();

    public virtual bool Back() => true;

    /// <summary>Keeps the form visible: Hide does nothing until Show is called again.</summary>
    public void LockToHide() => m_bLockedToHide = true;

    public T? GetOtherForm<T>(int nForm)
        where T : class => m_Owner?.GetForm<T>(nForm);

    public void SendEvent<TForm, TEvent>(TForm type, TEvent evt)
        where TForm : struct, Enum
        where TEvent : struct, Enum =>
        (m_Owner as UI.IEventSender<TForm, TEvent>)?.SendEvent(type, evt);
}
