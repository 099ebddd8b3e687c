using Ardo.Ui;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>A small scene that lies over the game and lets developers try one thing. Its template holds what is pressed and read.</summary>
public abstract class TestScene : Component
{
    const string PATH = "ui/dev/test_";

    static Node? s_open;

    public Button m_btnClose = null!;

    /// <summary>What the scene puts into the world; it goes along with it.</summary>
    protected Node Stage { get; private set; } = null!;

    /// <summary>Instead of the one that is open.</summary>
    public static void Open(string name)
    {
        Close();
        if (UIManager.Instance is not { } ui || EngineFunc.InstantResourceObj<Node>(PATH + name) is not { } scene) return;
        s_open = scene;
        scene.SetParent(ui.UIRepository2D.Node, keepWorld: false);
    }

    public static void Close()
    {
        s_open.Live()?.Destroy(now: true);
        s_open = null;
    }

    protected override void OnCreated() => Stage = new(GetType().Name);

    protected override void Start()
    {
        m_btnClose.Clicked.Add(Close);
        Begin();
    }

    /// <summary>Everything that the template fills is there.</summary>
    protected abstract void Begin();

    protected override void OnDestroyed()
    {
        Stage.Live()?.Destroy();
        Show(null);
    }

    /// <summary>Shows the scene through an own camera, and keeps the player where he is; none gives both back.</summary>
    protected static void Show(Camera? camera)
    {
        CameraHandler.Instance?.SetActiveCamera(camera is null, camera);
        InputManager.Instance?.GetMoveStick()?.SetBlockMove(camera is not null);
    }
}
