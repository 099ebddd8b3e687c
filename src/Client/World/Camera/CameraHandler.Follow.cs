using ardo_msg_quest;

namespace Ardo.World;

// Passes requests on to the current camera view, and locks it on targets.
public sealed partial class CameraHandler
{
    bool m_bUnitLockOnState;

    /// <summary>Whether the camera is locked on the player's target.</summary>
    public bool IsZoneLockOnState { get; set; }

    /// <summary>Whether the camera is locked on an enemy that requires this lock.</summary>
    public bool IsUnitLockOnState
    {
        get => m_bUnitLockOnState;
        set => m_bUnitLockOnState = value && CurFollowTargetCam?.GetUserDisableLockOnTarget() != true;
    }

    /// <summary>Whether the player can control the camera: no cut-scene is playing, and no other view is being faded in.</summary>
    public bool CheckCanCameraCtrl() => !isPlayCutScene && CurrentCamera is not null && CurFollowTargetCam?.IsPlayingLerp() != true;

    /// <summary>Places the camera behind the player's character, with the settings of the zone and the distance that the player has chosen.</summary>
    public void EnterZone(UnitController pc)
    {
        Clear();
        InitCamera();
        SetTargetNPosition(pc);
        if (CurFollowTargetCam is not { } view) return;
        view.SetRight((float)(CamInfo?.Cam_side ?? 0));
        SetLockOnStateFollowCamera(false);
        view.SetTargetRotate();
        view.UpdateTransform();
        SetDof();
    }

    /// <summary>Follows a unit and moves behind it at once.</summary>
    public void SetTargetNPosition(UnitController unit) => CurrentCamera?.SetTargetNPosition(unit);

    public void SetFollowTarget(UnitController? newTarget) => CurrentCamera?.LookTarget(newTarget);

    public bool IsTarget() => CurFollowTargetCam?.GetTarget() is not null;

    public void Lock() => CurrentCamera?.Lock();

    public void UnLock() => CurrentCamera?.UnLock();

    /// <summary>Locks the camera until the returned object is disposed of.</summary>
    public IDisposable Hold()
    {
        Lock();
        return new Subscription(UnLock);
    }

    public bool IsLock() => CurrentCamera?.IsLock() == true;

    public void UpdateRotateY(float y)
    {
        if (CheckCanCameraCtrl() && !IsNpcTalkState) CurrentCamera!.UpdateRotateY(y);
    }

    public void UpdateRotateX(float x)
    {
        if (CheckCanCameraCtrl() && !IsNpcTalkState) CurrentCamera!.UpdateRotateX(x);
    }

    public void EndRotate() => CurrentCamera?.EndRotate();

    public void TurnBackTarget() => CurFollowTargetCam?.TurnBackTarget();

    public void StopTurnBackTarget() => CurFollowTargetCam?.StopTurnBackTarget();

    public void StopLockOnRotateX() => CurFollowTargetCam?.StopLockOnRotateX();

    public void MoveHeightWithTween(float height, float duration) => CurFollowTargetCam?.MoveHeightWithTween(height, duration);

    public void SetOnTarget(Node? target) => CurFollowTargetCam?.UpdateOnTarget(target);

    public void SetLockOnTarget(Node? target, bool rotateX, bool isProlouge) =>
        CurFollowTargetCam?.SetLockOnTarget(target, rotateX, isProlouge);

    /// <summary>Locks the camera on the unit with this instance id; if there is none, ends the lock.</summary>
    public void SetLockOnTarget(int charDbId)
    {
        UnitController? unit = UnitManager.Instance?.GetUnit(charDbId);
        IsZoneLockOnState = unit is not null;
        SetLockOnTarget(unit?.Node, rotateX: false, isProlouge: false);
    }

    /// <summary>Adapts the camera's turning speed after the followed unit's speed has changed, for example because it rides.</summary>
    public void FollowCameraTargetPivot() => CurFollowTargetCam?.SetTargetCorrection();

    public float FollowCameraBackDistance() => CurFollowTargetCam?.GetBackDistance() ?? 0;

    /// <summary>Starts or ends the lock on the player's target.</summary>
    public void SetLockOnStateFollowCamera(bool bLockOn)
    {
        if (!CheckCanCameraCtrl() || GetCameraMode() != E_CAMERA_MODE.FollowTargetBackView) return;
        RefreshDistance();
        IsZoneLockOnState = bLockOn;
        CurFollowTargetCam!.SetHeight(CurFollowTargetCam.GetHeight(), bLockOn);
    }

    public void SetNonZoneLockOnStateFollowCamera(bool bLockOn)
    {
        if (GetCameraMode() == E_CAMERA_MODE.FollowTargetBackView) IsUnitLockOnState = bLockOn;
    }

    /// <summary>Carries out the server's camera commands for the prologue: a target to look at, or another view.</summary>
    public void Receive_Guide(sn_guide guide)
    {
        if (guide.__isset.target_camera_instant_id) SetLockOnTarget(guide.Target_camera_instant_id);
        else if (guide.__isset.camera_mode && guide.Camera_mode is 0 or 1) SetCameraMode((E_CAMERA_MODE)(guide.Camera_mode + 1));
    }
}
