namespace Ardo.Combat;

/// <summary>A slot with a button, which may be locked until a level, or silenced.</summary>
public abstract class ClickSlot : ISlot, IPress
{
    /// <summary>The one on its own object unless the template names another.</summary>
    public Button? m_Button;

    public bool IsLock { get; private set; }

    /// <summary>The finger comes down, or is lifted.</summary>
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

    /// <summary>Takes the picture of what the slot stands for now.</summary>
    public virtual void UpdateIcon(bool bValue)
    {
    }

    /// <summary>Shows or hides the whole slot.</summary>
    public void setActive(bool bActive) => Node.Active = bActive;

    void IPress.OnPress(bool pressed) => OnPressButton(pressed);

    protected virtual void OnClickButton()
    {
    }

    protected override void OnCreated()
    {
        m_Button ??= Node.Get<Button>();
        // A slot tells its state by marks of its own.
        m_Button?.TintTarget = null;
        m_Button?.Steady = true;
        m_Button?.Clicked.Add(OnClickButton);
    }
}
