using Ardo.Options;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>
/// The one camera of the world, on a rig with the views that move it. Everybody else shows, aims and shakes it through here.
/// </summary>
public sealed partial class CameraHandler : SingletonMB<CameraHandler>, IWorldCamera
{
    /// <summary>People beyond this are not drawn.</summary>
    const float NPC_DISTANCE = 30;

    /// <summary>From nearer than this the own character would fill the picture, or be seen from within.</summary>
    const float BODY = 0.7f;

    /// <summary>Metres over its head from which it is seen again.</summary>
    const float ABOVE = 1;

    Node m_Transform = null!;
    Node? m_CamObj;
    Camera? m_Camera;
    ICamera? m_CurrentCamera;
    PostEffects? m_postPorecssing;
    bool m_isPlayCutScene, m_bHidesCharacter;

    /// <summary>The layers through which nobody looks.</summary>
    public static int ViewBlockingLayers { get; } = Layers.Mask("Background_ViewBlock_Passless", "Background_Terrain");

    public Camera? MainCamera => m_Camera;

    /// <summary>The camera's own object, which effects and talks move inside the rig.</summary>
    public Node? CamObj => m_CamObj;

    Quaternion Ground => SpaceMath.Look(m_Transform.Forward with { Y = 0 });

    /// <summary>The view that moves the rig now.</summary>
    public ICamera? CurrentCamera => m_CurrentCamera;

    public IFollowTarget? CurFollowTargetCam => CurrentCamera as IFollowTarget;

    /// <summary>A cut-scene has the camera.</summary>
    public bool isPlayCutScene => m_isPlayCutScene;

    public void SetPlayCutScene(bool val)
    {
        m_isPlayCutScene = val;
        // The view that would end the blur rests meanwhile.
        if (val) EnableDepthTextureModeDof(enabled: false, m_Dof, isCutScene: true);
    }

    public E_CAMERA_MODE GetCameraMode() => CurrentCamera?.GetMode() ?? E_CAMERA_MODE._None;

    /// <summary>The view goes with the player.</summary>
    public static bool IsFollowCam(E_CAMERA_MODE camMode) =>
        camMode is E_CAMERA_MODE.FollowTargetBackView or E_CAMERA_MODE.FollowTargetShoulderView;

    /// <summary>Lets another view of the rig take over, from where the present one stands.</summary>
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

    /// <summary>Switches the camera's object; the windows in the world turn to the camera that takes its place.</summary>
    public void SetActiveCamera(bool isShow, Camera? replacedCamera = null)
    {
        CamObj?.Active = isShow;
        if (!isShow && IsNpcTalkState && m_npcTalk!.PlayState == NpcTalkCameraDirection.EState.PLAY_IN) EndNpcTalk();
        if (replacedCamera is not null || isShow) UIManager.Instance?.UIRepository3D.SetBillboardTargetCam(replacedCamera ?? MainCamera);
    }

    /// <summary>Switches the drawing only, and the zone's light with it.</summary>
    public void SetEnableCamera(bool isEnable)
    {
        m_Camera?.Enabled = isEnable;
        EnvironmentManager.Instance?.SetLightEnable(isEnable);
    }

    public bool IsEanbeldMainCamera() => CamObj?.Active == true;

    public void SetCameraBGColor(Color color) => MainCamera?.Background = color;

    public PostEffects? PostProcess() => m_postPorecssing;

    /// <summary>Takes the place and the view of a scene's own camera, which is switched off.</summary>
    public void StandAt(Camera view)
    {
        if (MainCamera is not { } main) return;
        (main.Node.Position, main.Node.Rotation) = (view.Node.Position, view.Node.Rotation);
        (main.FieldOfView, main.Near, main.Far) = (view.FieldOfView, view.Near, view.Far);
        view.Enabled = false;
    }

    /// <summary>A direction of the pad on the ground before the camera. A shaken picture shakes no steps.</summary>
    public Vector3 TurnByCamera(Vector3 dir) => dir == Vector3.Zero ? dir : Vector3.Transform(dir, Ground);

    /// <summary>Where the pad would have to point for a direction on the ground.</summary>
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
        // The interface has a camera of its own, which draws after this one, also when a cut-scene has switched this one off and on.
        m_Camera?.Mask &= ~Layers.Mask("UI", "HideUI");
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

    /// <summary>After the view has moved the rig.</summary>
    protected override void LateStep()
    {
        m_WeatherDummy?.Rotation = Quaternion.Identity;
        if (IsInsideCharacter() == m_bHidesCharacter) return;
        m_bHidesCharacter = !m_bHidesCharacter;
        ShowLayer("player", !m_bHidesCharacter);
    }

    /// <summary>A wall in the character's back has pushed the lens into its body.</summary>
    bool IsInsideCharacter()
    {
        if (m_CamObj is null || UnitManager.Instance?.PC is not { } pc) return false;
        Vector3 way = m_CamObj.Position - pc.p_Transform.Position;
        return (way with { Y = 0 }).Length() < BODY && way.Y < pc.p_UnitData.UnitMetaData.Height + ABOVE;
    }
}
