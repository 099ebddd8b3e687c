using Ardo.Options;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Base of the camera views that follow a unit. Keeps the rig behind the unit, closer if scenery is in the way, and turns towards enemies.</summary>
public abstract partial class FollowTarget : Component, ICamera, IFollowTarget
{
    const string DISABLE_KEY = "{0}_DisableLockOnTarget";
    const float TURN_AROUND = 3, LOWEST = -40, HIGHEST = 40, FREE_HEIGHT = 0.3f, DOF_DISTANCE = 2;

    /// <summary>The turning rates of this class are shares per frame at this frame rate. They are converted for other frame rates.</summary>
    const float FRAMES = 30;

    /// <summary>Distance in metres from the unit to the rig if nothing is in the way.</summary>
    public float m_BackDistance = 5;

    /// <summary>Height in metres above the unit's eyes.</summary>
    public float m_Height = 1;

    /// <summary>Sideways distance in metres from the unit to the centre of the picture.</summary>
    public float m_Right = 1;

    /// <summary>Half the width in metres of the space that has to be free behind the unit.</summary>
    public float m_CollisionOffset = 0.2f;

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    public Vector3 m_Rotation = new(6, 90, 0);

    /// <summary>Share of the whole angle by which the camera turns in a frame when it turns back behind the unit.</summary>
    public float m_BackTurnRate = 0.01f;

    /// <summary>Vertical turning speed in degrees per second for an input of 1. Horizontally it is multiplied by TURN_AROUND.</summary>
    public float m_MoveSpeed = 200;

    /// <summary>Share of the remaining angle by which the camera turns after the unit in a frame, if the unit moves at 3 metres per second.</summary>
    public float m_FollowTurnRate = 0.01f;

    /// <summary>The camera doesn't turn after a unit that runs towards it within this angle, in degrees.</summary>
    public float m_TurnExceptAngle = 60;

    /// <summary>Distance in metres below which the camera doesn't turn to an enemy.</summary>
    public float m_MinDistanceLockOn = 1;

    /// <summary>The field of view in degrees; 0 for that of the zone.</summary>
    public float m_TargetFov = 61;

    /// <summary>Share of the remaining angle by which the camera turns to an enemy in a frame.</summary>
    public float m_LockOnRotationDamp = 0.05f;

    /// <summary>Whether the player may switch off the turning to enemies.</summary>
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

    public Vector3 GetAngles() => m_Rotation;

    public void MoveHeightWithTween(float endHeight, float duration) =>
        Tween.Run(this, m_Height, endHeight, duration, height => m_Height = height, ease: EaseType.linear);

    protected override void OnCreated() =>
        (m_Transform, m_Camera, m_fFirstPitch) = (Node, Node.GetBelow<Camera>(inactive: true), m_Rotation.X);

    protected override void OnEnabled() => m_bLock = false;

    /// <summary>Updates the direction and position of the rig. Runs after all units have moved.</summary>
    protected override void LateStep()
    {
        if (Handler is not { isPlayCutScene: false } handler) return;
        if (handler.IsEanbeldMainCamera() && handler.Dof is { } lens)
            handler.EnableDepthTextureModeDof(WantsDof(), lens, isCutScene: false);
        if (GetTarget() is not { } unit) return;
        m_bGreatFoe = UnitManager.Instance?.FindNearestBoss(unit, BOSS_DISTANCE) is not null;
        // Near a boss the camera stays locked on him, even if the player runs round him or away from him.
        bool watches = m_bGreatFoe && CameraLockTarget is not null;
        if (!m_bLock && m_coTurnBackTarget is not { Done: false } && (watches || !RunsAtCamera(unit)))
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

    /// <summary>Converts a share per frame that is meant for <see cref="FRAMES"/> frames per second to the share for the current frame.</summary>
    static float InThisFrame(float share) => 1 - MathF.Pow(1 - Math.Clamp(share, 0, 1), Clock.Delta * FRAMES);

    /// <summary>Whether depth of field is used: only in close views, and there only for photos or at the highest graphics level.</summary>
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
