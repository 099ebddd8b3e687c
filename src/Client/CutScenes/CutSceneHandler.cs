using Ardo.Assets;
using Ardo.Runs;
using Ardo.World;

namespace Ardo.CutScenes;

/// <summary>
/// A short scene that belongs to a unit's action, such as the entrance of a boss. The scene is placed in front of the unit, has its own camera, fades in and
/// out by the <see cref="ScreenOverlay"/> of this camera, and ends by itself.
/// </summary>
public sealed class CutSceneHandler : Component
{
    /// <summary>The camera's distance from walls, in metres.</summary>
    const float WALL = 0.3f;

    /// <summary>The number of steps in which the camera's way is searched for walls.</summary>
    const int STEPS = 25;

    /// <summary>The layers of everybody who could stand between the camera and the unit: players with their mounts and pets, and their companions.</summary>
    static readonly int s_people = Layers.Mask("player", "OtherPC", "NPC");

    /// <summary>Change of the overlay's intensity per second while the scene fades in. The fade-out is four times as fast.</summary>
    public float ScreenBlendSpeed = 2;

    /// <summary>Seconds from the start of the scene to its fade-out.</summary>
    public float LiveTime = 10;

    /// <summary>
    /// Shaking of the scene: its start and length in seconds, the pause between two movements, and their angles in degrees. With a length of 0 the scene
    /// doesn't shake.
    /// </summary>
    public float ShakeStartTime, ShakeDuringTime, ShakeInterval, ShakeSensitivityHorizon, ShakeSensitivityVertical;

    /// <summary>The scene's own camera. If null, the first camera on the scene's child nodes is used.</summary>
    public Camera? m_camera;

    Node? m_CamRootObj;
    ScreenOverlay? m_overlayEffect;

    /// <summary>Intensity that the overlay has at the start of the scene.</summary>
    float m_fIntensity;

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

    internal void Begin(Node scene, UnitController unit)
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
        m_overlayEffect = m_camera?.Node.Get<ScreenOverlay>();
        m_fIntensity = m_overlayEffect?.Intensity ?? 0;
        StartRoutine(DestroyProcess(StartRoutine(OverlayProcess())));
        if (ShakeDuringTime > 0) StartRoutine(ShakeProcess(ShakeStartTime));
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

    /// <summary>Fades the scene in.</summary>
    IEnumerator OverlayProcess() => Blend(IsMultiplied ? 2 : 0, ScreenBlendSpeed);

    IEnumerator DestroyProcess(Routine fadeIn)
    {
        yield return Wait.Seconds(LiveTime);
        fadeIn.Stop();
        yield return Blend(IsMultiplied ? 0 : m_fIntensity, 4 * ScreenBlendSpeed);
        DestroyNow();
    }

    bool IsMultiplied => m_overlayEffect?.m_BlendMode == ScreenOverlay.OverlayBlendMode.Multiply;

    IEnumerator Blend(float intensity, float speed)
    {
        while (m_overlayEffect is { } overlay && overlay.Intensity != intensity)
        {
            float step = speed * Clock.Delta;
            overlay.Intensity += Math.Clamp(intensity - overlay.Intensity, -step, step);
            yield return null;
        }
    }

    IEnumerator ShakeProcess(float fStartTime)
    {
        yield return Wait.Seconds(fStartTime);
        if (m_CamRootObj is not { } scene) yield break;
        Quaternion rest = scene.LocalRotation;
        (int across, int up) = (App.Random.Next(2) * 2 - 1, App.Random.Next(2) * 2 - 1);
        for (double end = Clock.Time + ShakeDuringTime; Clock.Time < end; (across, up) = (-across, -up))
        {
            scene.LocalRotation *= SpaceMath.Euler(ShakeSensitivityHorizon * across, ShakeSensitivityVertical * up, 0);
            yield return Wait.Seconds(ShakeInterval);
        }
        scene.LocalRotation = rest;
    }
}
