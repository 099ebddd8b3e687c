using Ardo.Ui;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Base of small test scenes that open over the running game. Each has a template with its buttons and labels.</summary>
public abstract class TestScene : Component
{
    const string PATH = "ui/dev/test_";

    static Node? s_open;

    public Button m_btnClose = null!;

    /// <summary>Parent of everything that the test scene adds to the world; destroyed with the scene.</summary>
    protected Node Stage { get; private set; } = null!;

    /// <summary>Opens a test scene and closes the current one.</summary>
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

    /// <summary>Called once all fields are set from the template.</summary>
    protected abstract void Begin();

    protected override void OnDestroyed()
    {
        Stage.Live()?.Destroy();
        Show(null);
    }

    /// <summary>Shows the world through another camera and blocks the player's movement; null restores both.</summary>
    protected static void Show(Camera? camera)
    {
        CameraHandler.Instance?.SetActiveCamera(camera is null, camera);
        InputManager.Instance?.GetMoveStick()?.SetBlockMove(camera is not null);
    }
}
