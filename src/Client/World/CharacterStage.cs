using Ardo.Assets;

namespace Ardo.World;

/// <summary>Shows a character on a round podium in a window. The player can turn it by dragging.</summary>
public sealed class CharacterStage : Component
{
    const string FLOOR = "bundle/map/prop/podium";

    public PlayerView.PlayerViewBox m_playerViewBox = new();

    /// <summary>The parent node of the podium.</summary>
    public Node m_floor = null!;

    PlayerView? m_view;

    /// <summary>Shows a character. The callback sets its appearance.</summary>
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
