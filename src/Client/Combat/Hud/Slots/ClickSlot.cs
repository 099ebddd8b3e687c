namespace Ardo.Combat;

/// <summary>Base of the clickable slots. A slot may be locked until a character level, or silenced by a debuff.</summary>
public abstract class ClickSlot : ISlot, IPress
{
    /// <summary>The slot's button. If the template sets none, the button on the same node is used.</summary>
    public Button? m_Button;

    public bool IsLock { get; private set; }

    /// <summary>Called when the button is pressed or released.</summary>
    public virtual void OnPressButton(bool bPress)
    {
    }

    public virtual void SetEnable(bool bEnable) => m_Button?.isEnabled = bEnable;

    public virtual void SetLock(bool bLock, int nOpenLevel)
    {
        IsLock = bLock;
        m_parts.m_sprLock.Active = bLock;
        SetEnable(!bLock);
        m_parts.m_OpenLevel.Text = nOpenLevel < 1 ? "" : $"Lv. {nOpenLevel}";
    }

    public virtual void SetSilence(bool bSilence) => m_parts.m_objSilence.Active = bSilence;

    /// <summary>Updates the icon to the skill or item that the slot holds now.</summary>
    public virtual void UpdateIcon(bool bValue)
    {
    }

    public void setActive(bool bActive) => Node.Active = bActive;

    void IPress.OnPress(bool pressed) => OnPressButton(pressed);

    protected virtual void OnClickButton()
    {
    }

    protected override void OnCreated()
    {
        m_Button ??= Node.Get<Button>();
        // Slots show their state by their own icons, so the button's own colour change is off.
        m_Button?.TintTarget = null;
        m_Button?.Steady = true;
        m_Button?.Clicked.Add(OnClickButton);
    }
}
