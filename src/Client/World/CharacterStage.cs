using Ardo.Assets;

namespace Ardo.World;

/// <summary>The round floor on which a window lets a character stand. Dragging turns it.</summary>
public sealed class CharacterStage : Component
{
    const string FLOOR = "bundle/map/prop/podium";

    public PlayerView.PlayerViewBox m_playerViewBox = new();

    /// <summary>Holds the floor.</summary>
    public Node m_floor = null!;

    PlayerView? m_view;

    /// <summary>The caller says who it is.</summary>
    public void Show(Action<PlayerView> dress)
    {
        m_view = PlayerView.GetPlayerView(m_view, m_playerViewBox.objPlayerViewParent, m_playerViewBox.spinWithMouse);
        if (m_view is null) return;
        dress(m_view);
        m_view.Node.SetLayer(Node.Layer);
    }

    protected override void OnCreated()
    {
        if (RuntimeObjectManager.Instance?.Instantiate<Node>(FLOOR, usePatch: true) is not { } floor) return;
        floor.SetParent(m_floor, keepWorld: false);
        floor.SetLayer(Node.Layer);
    }

    public void Release() => m_view.Live()?.Release();
}
