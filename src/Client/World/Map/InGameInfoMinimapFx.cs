namespace Ardo.World;

/// <summary>Pulses around a place on the map that the player should not miss.</summary>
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

    /// <summary>It goes with its icon, before another place takes that.</summary>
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
