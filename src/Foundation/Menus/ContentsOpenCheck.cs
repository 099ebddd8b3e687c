using ardo_define;

namespace Ardo.Menus;

/// <summary>Disables a control while its content isn't open for the player.</summary>
public abstract class ContentsOpenCheck : Component
{
    /// <summary>Nodes shown while the content is closed, and nodes shown while it is open.</summary>
    public List<Node> m_BlockObject = [], m_OpenObject = [];

    /// <summary>Touch areas that are disabled while the content is closed.</summary>
    public List<TouchArea> m_collider = [];

    /// <summary>Whether the toggle on the same node is switched on while the content is open, and off while it is closed.</summary>
    public bool m_bUseToggle;

    protected bool m_bOpen;

    public bool Open => m_bOpen;

    /// <summary>Forces a new check the next time that the control appears.</summary>
    public void OnRefresh() => m_bOpen = false;

    /// <summary>Checks whether the content is open and updates the control.</summary>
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
