using Ardo.Assets;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Runs the developers' test scene: a zone with one character, without a server.</summary>
public sealed class TestGameManager : SingletonMB<TestGameManager>
{
    protected override void Start()
    {
        CameraHandler.Instance?.SetEnableCamera(true);
        StartRoutine(Node.GetOrAddComponent<LoadingProcessor>().LoadingRoutine(InitGame));
    }

    protected override void OnDestroyed()
    {
        MapHandler.Instance?.Release();
        RuntimeObjectManager.Instance?.ObjectPoolRelease();
    }

    static void InitGame() => CameraHandler.Instance?.InitCamera();
}
