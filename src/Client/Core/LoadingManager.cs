namespace Ardo.Core;

/// <summary>The small 3D scene of the loading screen, in which the player's character runs.</summary>
public sealed class LoadingManager : AutoSingletonMB<LoadingManager>
{
    /// <summary>The whole scene; shown while it is active.</summary>
    public Node? m_objectRoot { get; set; }

    /// <summary>The copy of the player's character.</summary>
    public Node? m_player { get; set; }

    /// <summary>A scene was prepared that the next scene change may show.</summary>
    public bool bShowPlayer { get; set; }

    public bool IsShowPlayer => m_objectRoot is { Active: true };

    /// <summary>Shows the scene, if one was prepared since the last time.</summary>
    public void ShowPlayer()
    {
        if (bShowPlayer && m_player.Live() is not null) m_objectRoot?.Active = true;
        bShowPlayer = false;
    }

    public void HidePlayer()
    {
        if (m_player.Live() is not null) m_objectRoot?.Active = false;
    }
}
