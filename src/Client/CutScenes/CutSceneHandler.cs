using Ardo.Assets;
using Ardo.Runs;
using Ardo.World;

namespace Ardo.CutScenes;

/// <summary>
/// A short scene that belongs to a unit's action, such as the entrance of a boss. The scene is placed in front of the unit, has its own camera, fades in from
/// black and ends by itself.
/// </summary>
public sealed class CutSceneHandler : Component
{
    /// <summary>The camera's distance from walls, in metres.</summary>
    const float WALL = 0.3f;

    /// <summary>The number of steps in which the camera's way is searched for walls.</summary>
    const int STEPS = 25;

    /// <summary>The layers of everybody who could stand between the camera and the unit: players with their mounts and pets, and their companions.</summary>
    static readonly int s_people = Layers.Mask("player", "OtherPC", "NPC");

    /// <summary>Speed of the fade-in: at 1 it takes one second, at 2 half a second. The fade-out is four times as fast.</summary>
    public float ScreenBlendSpeed = 2;

    public float LiveTime = 10;

    /// <summary>The scene's own camera. If null, the first camera on the scene's child nodes is used.</summary>
    public Camera? m_camera;

    Node? m_CamRootObj;
    bool m_over;

    /// <summary>Raised when the scene has ended and the game's camera is active again.</summary>
    public Signal Finished { get; } = new();

    public static void Show(string path, UnitController unit)
    {
        // The scene of this unit is already playing.
        if (unit.Node.GetBelow<CutSceneHandler>(inactive: true) is not null) return;
        if (RuntimeObjectManager.Instance?.Instantiate<Node>(path, usePatch: true) is not { } scene)
        {
            Debug.LogErrorFormat("{0} is Null!!!!!", path);
            return;
        }
        scene.SetParent(unit.p_Transform, keepWorld: false);
        scene.LocalRotation = SpaceMath.Euler(0, 180, 0);
        if (scene.GetBelow<CutSceneHandler>(inactive: true) is { } handler) handler.Begin(scene, unit);
    }

    /// <summary>Ends the scene and activates the game's camera again.</summary>
    public void DestroyNow()
    {
        if (m_over) return;
        m_over = true;
        CameraHandler.Instance?.SetActiveCamera(true);
        m_CamRootObj.Live()?.Destroy();
        Finished.Invoke();
    }

    protected override void OnDestroyed() => DestroyNow();

    void Begin(Node scene, UnitController unit)
    {
        m_CamRootObj = scene;
        m_camera ??= scene.GetBelow<Camera>(inactive: true);
        if (m_camera is not null) StopBeforeWalls(scene, m_camera.Node);
        m_camera?.Node.Get<DepthOfField>()?.FocusPoint = unit.p_Transform;
        RunProcessor.Current?.SetCutSceneFinish(this);
        if (CameraHandler.Instance is { MainCamera: { } main } view)
        {
            m_camera?.Mask = main.Mask & (~s_people | 1 << unit.Node.Layer);
            view.SetActiveCamera(false, m_camera);
        }
        StartRoutine(coLive());
    }

    /// <summary>
    /// Moves the camera closer to the unit if there is a wall between them anywhere on the camera's way around it. The distance is the same on the whole way,
    /// so that the camera doesn't jump.
    /// </summary>
    static void StopBeforeWalls(Node scene, Node eye)
    {
        RotationTween? turn = scene.GetBelow<RotationTween>(inactive: true);
        float free = 1;
        for (int i = 0; i <= STEPS; i++)
        {
            turn?.Factor = (float)i / STEPS;
            Vector3 pivot = scene.Position with { Y = eye.Position.Y }, way = eye.Position - pivot;
            if (Physics.Cast(new(pivot, way), way.Length(), CameraHandler.ViewBlockingLayers, out Hit wall))
                free = Math.Min(free, Math.Max(0, wall.Distance - WALL) / way.Length());
        }
        turn?.Reset();
        eye.LocalPosition *= new Vector3(free, 1, free);
    }

    IEnumerator coLive()
    {
        for (float dark = 1; dark > 0; dark -= ScreenBlendSpeed * Clock.Delta)
        {
            Darken(dark);
            yield return null;
        }
        Darken(0);
        yield return Wait.Seconds(LiveTime);
        for (float dark = 0; dark < 1; dark += 4 * ScreenBlendSpeed * Clock.Delta)
        {
            Darken(dark);
            yield return null;
        }
        DestroyNow();
    }

    void Darken(float dark)
    {
        if (m_camera?.Effects.BrightnessContrast is { } look) (look.Enabled, look.Brightness) = (dark > 0, -dark);
    }
}
