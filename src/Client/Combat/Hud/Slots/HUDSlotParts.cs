namespace Ardo.Combat;

/// <summary>The widgets that all slots have in common.</summary>
public sealed class HUDSlotParts : Component
{
    public Sprite m_Icon = null!;

    /// <summary>Covers the icon in proportion to the remaining cool-down.</summary>
    public Sprite m_sprCoolTime = null!;

    /// <summary>Darkens the slot while it can't be used.</summary>
    public Node m_objDeactive = null!;

    public Node m_objSilence = null!;
    public Sprite m_sprLock = null!;

    /// <summary>The character level that unlocks the slot.</summary>
    public Label m_OpenLevel = null!;

    public Label m_lbCoolTime = null!;

    /// <summary>Glows briefly when the cool-down ends.</summary>
    public Sprite m_sprReady = null!;
}
