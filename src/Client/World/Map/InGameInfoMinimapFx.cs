namespace Ardo.World;

/// <summary>A pulse effect around an icon that the player should notice.</summary>
public sealed class InGameInfoMinimapFx : Component
{
    InGameInfoMinimapIcon? m_Target;

    public bool IsUsing => m_Target is not null;

    public void SetTarget(InGameInfoMinimapIcon? icon)
    {
        if (icon is not { IsUse: true }) return;
        m_Target = icon;
        Node.SetParent(icon.Node, keepWorld: false);
        Node.LocalPosition = default;
        SetVisible(true);
    }

    /// <summary>Hides the effect when its icon is no longer used, before the icon is used for another place.</summary>
    public void UpdateFx()
    {
        if (m_Target is { IsUse: false }) Reset();
    }

    public void Reset()
    {
        m_Target = null;
        SetVisible(false);
    }

    public void SetVisible(bool bVisible) => Node.Active = bVisible;
}
