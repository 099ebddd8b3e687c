using Ardo.Net;
using Ardo.World;

namespace Ardo.CutScenes;

// Scenes that move the game's main camera, and the camera's return to the player afterwards.
public sealed partial class TimelineCutSceneManager
{
    const float WAY_BACK = 1;

    static readonly int s_Player = Layers.Mask("player", "ScreenUI");

    bool m_bScriptQuest;
    Routine? m_coReset;
    Vector3 m_vRight, m_vUp, m_vForward, m_vTargetAngle;
    float m_fTargetFOV = 60;

    /// <summary>Whether a scene moves the game's main camera, or the camera is still returning to the player.</summary>
    public bool UseMainCamera => m_bScriptQuest;

    static void ShowPlayer(bool on)
    {
        if (CameraHandler.Instance?.MainCamera is { } camera) camera.Mask = on ? camera.Mask | s_Player : camera.Mask & ~s_Player;
    }

    void KeepView()
    {
        if (!m_bScriptQuest || CameraHandler.Instance is not { } camera) return;
        (m_vRight, m_vUp, m_vForward, m_vTargetAngle) = (camera.Node.Right, camera.Node.Up, camera.Node.Forward, camera.Node.LocalAngles);
        m_fTargetFOV = camera.FOV;
    }

    Vector3 PlaceBehindPlayer(CameraHandler camera) =>
        (camera.CurrentCamera as FollowTarget)?.GetCameraPos(m_vRight, m_vUp, m_vForward) ?? camera.Node.Position;

    IEnumerator coResetCameraPosition()
    {
        ShowPlayer(true);
        if (CameraHandler.Instance is { } camera)
        {
            Vector3 target = PlaceBehindPlayer(camera);
            for (float time = 0; time < WAY_BACK;)
            {
                time += Clock.Delta;
                float part = Math.Min(1, time);
                camera.FOV = SpaceMath.Lerp(camera.FOV, m_fTargetFOV, part);
                camera.Node.Position = Vector3.Lerp(camera.Node.Position, target, part);
                camera.Node.LocalRotation = Quaternion.Lerp(camera.Node.LocalRotation, SpaceMath.Euler(m_vTargetAngle.X, m_vTargetAngle.Y, m_vTargetAngle.Z),
                    part);
                yield return null;
            }
        }
        Land();
    }

    /// <summary>Ends the camera's return to the player at once, so that the next scene starts from the final position.</summary>
    void FinishReset()
    {
        if (m_coReset is not { Done: false } reset) return;
        reset.Stop();
        Land();
    }

    void Land()
    {
        m_coReset = null;
        if (CameraHandler.Instance is { } camera)
        {
            (camera.Node.Position, camera.Node.LocalAngles, camera.FOV) = (PlaceBehindPlayer(camera), m_vTargetAngle, m_fTargetFOV);
            camera.SetPlayCutScene(false);
        }
        m_bScriptQuest = false;
        NetworkManager.Instance?.cn_guide_input(spawn_ani_completed: false, skip_guide: false, pet_completed: false, cutscene3_end: true);
    }
}
