using Ardo.Options;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>
/// Keeps the rig behind a unit: it turns after it, comes nearer when scenery stands between, and looks at whom the player fights.
/// </summary>
public abstract partial class FollowTarget : Component, ICamera, IFollowTarget
{
    const string DISABLE_KEY = "{0}_DisableLockOnTarget";
    const float TURN_AROUND = 3, LOWEST = -40, HIGHEST = 40, FREE_HEIGHT = 0.3f, DOF_DISTANCE = 2;

    /// <summary>Shares a frame are meant for this many frames a second.</summary>
    const float FRAMES = 30;

    /// <summary>Metres from the unit to the rig when nothing stands between.</summary>
    public float m_BackDistance = 5;

    /// <summary>Metres above the unit's eyes.</summary>
    public float m_Height = 1;

    /// <summary>How far the unit stands beside the middle of the picture.</summary>
    public float m_Right = 1;

    /// <summary>Half the width of what must be free behind the unit.</summary>
    public float m_CollisionOffset = 0.2f;

    /// <summary>Pitch, yaw and roll.</summary>
    public Vector3 m_Rotation = new(6, 90, 0);

    /// <summary>Share of the way back behind the unit that a frame takes.</summary>
    public float m_BackTurnRate = 0.01f;

    /// <summary>Degrees a second for each unit of turning.</summary>
    public float m_MoveSpeed = 200;

    /// <summary>Share of a turn that a frame makes up for, for a unit of 3 metres a second.</summary>
    public float m_FollowTurnRate = 0.01f;

    /// <summary>Whoever runs towards the camera, within this angle, doesn't turn it.</summary>
    public float m_TurnExceptAngle = 60;

    /// <summary>A foe nearer than this no longer turns the view.</summary>
    public float m_MinDistanceLockOn = 1;

    /// <summary>The lens of this view; 0 takes the zone's.</summary>
    public float m_TargetFov = 61;

    /// <summary>Share of the way to the foe that a frame takes.</summary>
    public float m_LockOnRotationDamp = 0.05f;

    /// <summary>The player may switch the turning to foes off.</summary>
    public bool m_UseUserDisableLockOn = true;

    Node m_Transform = null!;
    Camera? m_Camera;
    UnitController? m_TargetUnitObj;
    float m_fTurnRate, m_fFirstPitch;
    bool m_bLock, m_isUserDisableLockOnTarget, m_bAttachBoneCamera;

    static CameraHandler? Handler => CameraHandler.Instance;

    public void Lock() => m_bLock = true;

    public void UnLock() => m_bLock = false;

    public bool IsLock() => m_bLock;

    public void EndRotate() => m_bLock = false;

    public virtual E_CAMERA_MODE GetMode() => E_CAMERA_MODE.FollowTargetBackView;

    public void SetTargetNPosition(UnitController TargetObj)
    {
        Follow(TargetObj, TargetObj.Yaw);
        SetTargetCorrection();
        m_isUserDisableLockOnTarget = UnitManager.Instance?.PC is { } pc && Preferences.GetInt(DisableKey(pc)) == 1;
    }

    public void LookTarget(UnitController? TargetObj)
    {
        if (TargetObj is null) m_TargetUnitObj = null;
        else Follow(TargetObj, UnitManager.Instance?.PC?.Yaw ?? TargetObj.Yaw);
        m_fTurnRate = m_FollowTurnRate;
    }

    public UnitController? GetTarget() => m_TargetUnitObj.Live();

    public void SetTargetCorrection()
    {
        if (GetTarget() is { } unit) m_fTurnRate = unit.p_UnitData.p_MoveSpeed * m_FollowTurnRate / 3;
    }

    public bool GetUserDisableLockOnTarget() => m_isUserDisableLockOnTarget;

    public void SetUserDisableLockOnTarget(bool enable)
    {
        m_isUserDisableLockOnTarget = enable;
        if (UnitManager.Instance?.PC is { } pc) Preferences.Set(DisableKey(pc), enable ? 1 : 0);
    }

    public void SetHeight(float fHeight, bool IstargetCam) => m_Height = IstargetCam ? fHeight : FREE_HEIGHT;

    public void SetRight(float fRight) => m_Right = fRight;

    public void SetBackDistance(float fBackDistance) => m_BackDistance = fBackDistance;

    public void SetAttachedBoneCamera(bool bAttach) => m_bAttachBoneCamera = bAttach;

    public bool GetAttachedBoneCamera() => m_bAttachBoneCamera;

    public float GetRight() => m_Right;

    public float GetHeight() => m_Height;

    public float GetBackDistance() => m_BackDistance;

    public Quaternion GetRotate() => m_Transform.Rotation;

    public void MoveHeightWithTween(float endHeight, float duration) =>
        Tween.Run(this, m_Height, endHeight, duration, height => m_Height = height, ease: EaseType.linear);

    protected override void OnCreated() =>
        (m_Transform, m_Camera, m_fFirstPitch) = (Node, Node.GetBelow<Camera>(inactive: true), m_Rotation.X);

    protected override void OnEnabled() => m_bLock = false;

    /// <summary>After all units have moved.</summary>
    protected override void LateStep()
    {
        if (Handler is not { isPlayCutScene: false } handler) return;
        if (handler.IsEanbeldMainCamera() && handler.Dof is { } lens)
            handler.EnableDepthTextureModeDof(WantsDof(), lens, isCutScene: false);
        if (GetTarget() is not { } unit) return;
        m_bGreatFoe = UnitManager.Instance?.FindNearestBoss(unit, GREAT_FOE) is not null;
        // Whoever runs round a great foe, or back from him, still looks at him.
        bool watches = m_bGreatFoe && WatchedFoe is not null;
        if (!m_bLock && (watches || !RunsAtCamera(unit)))
        {
            if (!watches) FollowTurn(unit);
            LockOnTurn(unit);
            StepBehind(unit);
        }
        Glide(unit);
        Place();
        LetSee(unit);
    }

    protected override void OnDestroyed() => m_TargetUnitObj = null;

    static string DisableKey(UnitController unit) => string.Format(DISABLE_KEY, unit.p_UnitData.UnitName);

    /// <summary>What a share for each usual frame comes to in the present one.</summary>
    static float InThisFrame(float share) => 1 - MathF.Pow(1 - Math.Clamp(share, 0, 1), Clock.Delta * FRAMES);

    /// <summary>Only from near, and for photos or the finest pictures.</summary>
    bool WantsDof() => m_BackDistance <= DOF_DISTANCE && GetTarget() is not null
        && (UIManager.Instance?.IsOpenUI(eUI_TYPE.Picture) == true
            || GraphicsQualityOption.Instance.Option == (long)GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_HIGHEST);

    void Follow(UnitController unit, float yaw)
    {
        m_TargetUnitObj = unit;
        m_Camera?.Subject = unit.Node;
        m_Rotation.Y = yaw;
        m_fEyeHeight = EyeHeight(unit);
        if (!m_IsPlayingLerp) Settle();
    }
}
