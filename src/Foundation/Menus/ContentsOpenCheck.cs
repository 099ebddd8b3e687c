using ardo_define;

namespace Ardo.Menus;

/// <summary>On a control that works only while its content is open for the player.</summary>
public abstract class ContentsOpenCheck : Component
{
    /// <summary>The one is shown while the content is closed, the other when it is open.</summary>
    public List<Node> m_BlockObject = [], m_OpenObject = [];

    /// <summary>Take no touches while the content is closed.</summary>
    public List<TouchArea> m_collider = [];

    /// <summary>The toggle beside this shows whether the content is open.</summary>
    public bool m_bUseToggle;

    protected bool m_bOpen;

    public bool Open => m_bOpen;

    /// <summary>The next time that the control appears it looks anew.</summary>
    public void OnRefresh() => m_bOpen = false;

    /// <summary>Looks whether the content is open, and shows it.</summary>
    public abstract bool OnCheckOpen();

    public virtual void OnAction(bool bOpen)
    {
        GetButton()?.isEnabled = bOpen;
        foreach (TouchArea area in m_collider) area.Enabled = bOpen;
        Node.Get<TouchArea>()?.Enabled = bOpen;
        if (m_bUseToggle) GetToggle()?.Value = bOpen;
        foreach (Node block in m_BlockObject) block.Active = !bOpen;
        foreach (Node open in m_OpenObject) open.Active = bOpen;
        m_bOpen = bOpen;
    }

    protected static bool OnCheckContentsOpen(DisplayUIType_e type) => ContentsOpenManager.Instance.IsOpenContentsFromUIType(type);

    protected Button? GetButton() => Node.Get<Button>();

    protected Toggle? GetToggle() => Node.Get<Toggle>();

    protected abstract void OnEnableAction();

    protected override void OnEnabled() => OnEnableAction();
}
