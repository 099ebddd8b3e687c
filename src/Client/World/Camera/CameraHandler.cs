using Ardo.Options;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>
/// Controls the main camera of the game world. The camera hangs on a rig, which is moved by the current view. All other code shows, aims and shakes the camera
/// through this class.
/// </summary>
public sealed partial class CameraHandler : SingletonMB<CameraHandler>, IWorldCamera
{
    /// <summary>Distance in metres beyond which NPCs aren't rendered.</summary>
    const float NPC_DISTANCE = 30;

    /// <summary>Horizontal distance in metres below which the player's character is hidden, because it would fill the picture or be seen from inside.</summary>
    const float BODY = 0.7f;

    /// <summary>If the camera is higher above the character's head than this, in metres, the character stays visible.</summary>
    const float ABOVE = 1;

    Node m_Transform = null!;
    Node? m_CamObj;
    Camera? m_Camera;
    ICamera? m_CurrentCamera;
    PostEffects? m_postPorecssing;
    bool m_isPlayCutScene, m_bHidesCharacter;

    /// <summary>The layers of scenery that blocks the camera's view.</summary>
    public static int ViewBlockingLayers { get; } = Layers.Mask("Background_ViewBlock_Passless", "Background_Terrain");

    public Camera? MainCamera => m_Camera;

    /// <summary>The camera's node. Effects and dialogues move it inside the rig.</summary>
    public Node? CamObj => m_CamObj;

    Quaternion Ground => SpaceMath.Look(m_Transform.Forward with { Y = 0 });

    /// <summary>The view that moves the rig now.</summary>
    public ICamera? CurrentCamera => m_CurrentCamera;

    public IFollowTarget? CurFollowTargetCam => CurrentCamera as IFollowTarget;

    /// <summary>Whether a cut-scene controls the camera.</summary>
    public bool isPlayCutScene => m_isPlayCutScene;

    public void SetPlayCutScene(bool val)
    {
        m_isPlayCutScene = val;
        // The view, which normally switches the blur off, is paused during a cut-scene.
        if (val) EnableDepthTextureModeDof(enabled: false, m_Dof, isCutScene: true);
    }

    public E_CAMERA_MODE GetCameraMode() => CurrentCamera?.GetMode() ?? E_CAMERA_MODE._None;

    /// <summary>Whether the camera follows the player in this mode.</summary>
    public static bool IsFollowCam(E_CAMERA_MODE camMode) =>
        camMode is E_CAMERA_MODE.FollowTargetBackView or E_CAMERA_MODE.FollowTargetShoulderView;

    /// <summary>Switches to another view of the rig, which starts at the position of the current one.</summary>
    public void SetCameraMode(E_CAMERA_MODE eMode)
    {
        if (CurFollowTargetCam is { } present && (GetCameraMode() == eMode || present.IsPlayingLerp())) return;
        if (Node.GetAll<FollowTarget>().Find(view => view.GetMode() == eMode) is not { } next) return;
        FollowTarget? before = CurrentCamera as FollowTarget;
        before?.Enabled = false;
        next.Enabled = true;
        m_CurrentCamera = next;
        if (before is null) return;
        next.OnChangeFollowState(before.GetBackDistance(), before.GetHeight(), before.GetRight(), before.GetRotate());
        if (UnitManager.Instance?.PC is { } pc) next.SetTargetNPosition(pc);
    }

    /// <summary>Shows or hides the main camera's node. If another camera replaces the main camera, widgets in the world turn to that camera.</summary>
    public void SetActiveCamera(bool isShow, Camera? replacedCamera = null)
    {
        CamObj?.Active = isShow;
        if (!isShow && IsNpcTalkState && m_npcTalk!.PlayState == NpcTalkCameraDirection.EState.PLAY_IN) EndNpcTalk();
        if (replacedCamera is not null || isShow) UIManager.Instance?.UIRepository3D.SetBillboardTargetCam(replacedCamera ?? MainCamera);
    }

    /// <summary>Switches the camera's rendering and the zone's light on or off. The camera's node stays active.</summary>
    public void SetEnableCamera(bool isEnable)
    {
        m_Camera?.Enabled = isEnable;
        EnvironmentManager.Instance?.SetLightEnable(isEnable);
    }

    public bool IsEanbeldMainCamera() => CamObj?.Active == true;

    public void SetCameraBGColor(Color color) => MainCamera?.Background = color;

    public PostEffects? PostProcess() => m_postPorecssing;

    /// <summary>Moves the main camera to the position of a scene's own camera and copies its settings. The scene's camera is switched off.</summary>
    public void StandAt(Camera view)
    {
        if (MainCamera is not { } main) return;
        (main.Node.Position, main.Node.Rotation) = (view.Node.Position, view.Node.Rotation);
        (main.FieldOfView, main.Near, main.Far) = (view.FieldOfView, view.Near, view.Far);
        view.Enabled = false;
    }

    /// <summary>Converts a direction of the pad to a direction on the ground, as seen by the camera. Shaking the camera doesn't change the result.</summary>
    public Vector3 TurnByCamera(Vector3 dir) => dir == Vector3.Zero ? dir : Vector3.Transform(dir, Ground);

    /// <summary>Converts a direction on the ground to the direction in which the pad would have to point.</summary>
    public Vector3 TurnToCamera(Vector3 dir) => Vector3.Transform(dir, Quaternion.Conjugate(Ground));

    protected override void OnCreated()
    {
        base.OnCreated();
        (m_Transform, m_Camera) = (Node, Node.GetBelow<Camera>(inactive: true));
        (m_CamObj, m_postPorecssing) = (m_Camera?.Node, m_Camera?.Effects);
        m_npcTalk = Node.GetBelow<NpcTalkCameraDirection>(inactive: true);
        m_pictureControl = Node.GetBelow<PictureCameraDirection>(inactive: true);
        CreateEffects();
        CreateDepthPass();
        if (m_Camera is { } camera) WaterDisortTextureBaker.Instance.RegistTargetCamera(camera);
        // The UI has its own camera, which has to render after the world's camera, even if a cut-scene has switched the world's camera off and on.
        m_Camera?.Mask &= ~Layers.Mask("UI", "UI_Reflect_Target", "HideUI");
        m_Camera?.Depth = -1;
        m_Camera?.LayerDistances[Layers.Index("NPC")] = NPC_DISTANCE;
        SetCameraBGColor(Color.Black);
        foreach (FollowTarget view in Node.GetAll<FollowTarget>()) view.Enabled = false;
        SetCameraMode(E_CAMERA_MODE.FollowTargetBackView);
        GraphicsQualityOption.Instance.RegistOptionChangedCallback(GraphicsQualityOption.SET_FAR, SetFar, exec: false);
    }

    protected override void OnDestroyed()
    {
        GraphicsQualityOption.Instance.UnregistOptionChangedCallback(GraphicsQualityOption.SET_FAR, SetFar);
        ReleaseDepthPass();
    }

    /// <summary>
    /// Keeps the weather effects upright, and hides the player's character while the camera is inside its body. Runs after the view has moved the rig.
    /// </summary>
    protected override void LateStep()
    {
        m_WeatherDummy?.Rotation = Quaternion.Identity;
        if (IsInsideCharacter() == m_bHidesCharacter) return;
        m_bHidesCharacter = !m_bHidesCharacter;
        ShowLayer("player", !m_bHidesCharacter);
    }

    /// <summary>Whether the camera is inside the character's body, because a wall behind the character leaves no room for the camera.</summary>
    bool IsInsideCharacter()
    {
        if (m_CamObj is null || UnitManager.Instance?.PC is not { } pc) return false;
        Vector3 way = m_CamObj.Position - pc.p_Transform.Position;
        return (way with { Y = 0 }).Length() < BODY && way.Y < pc.p_UnitData.UnitMetaData.Height + ABOVE;
    }
}
