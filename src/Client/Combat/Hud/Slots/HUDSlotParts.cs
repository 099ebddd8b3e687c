namespace Ardo.Combat;

/// <summary>What every slot is drawn with.</summary>
public sealed class HUDSlotParts : Component
{
    public Sprite m_Icon = null!;

    /// <summary>Covers the part of the cool-down that is left.</summary>
    public Sprite m_sprCoolTime = null!;

    /// <summary>Marks the slot as of no use at this moment.</summary>
    public Node m_objDeactive = null!;

    public Node m_objSilence = null!;
    public Sprite m_sprLock = null!;

    /// <summary>The level at which a locked slot opens.</summary>
    public Label m_OpenLevel = null!;

    public Label m_lbCoolTime = null!;

    /// <summary>Glows for a moment when the slot is ready again.</summary>
    public Sprite m_sprReady = null!;
}
