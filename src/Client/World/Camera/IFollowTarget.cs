namespace Ardo.World;

/// <summary>Additional functions of camera views that follow a unit.</summary>
public interface IFollowTarget
{
    /// <summary>Turns to a unit at once and stays locked on it.</summary>
    void UpdateOnTarget(Node? target);

    void MoveHeightWithTween(float endHeight, float duration);

    /// <summary>Locks the camera on a unit; null ends the lock. With <paramref name="rotateX"/> the camera also turns up and down.</summary>
    void SetLockOnTarget(Node? target, bool rotateX, bool isProlouge);

    /// <summary>Adapts the turning speed to the current speed of the unit.</summary>
    void SetTargetCorrection();

    void StopLockOnRotateX();

    void StopTurnBackTarget();

    bool GetUserDisableLockOnTarget();

    /// <summary>Saves for this character whether the player has switched off the lock on targets.</summary>
    void SetUserDisableLockOnTarget(bool enable);

    /// <summary>Whether the transition from another view is still running.</summary>
    bool IsPlayingLerp();

    /// <summary>Turns the camera to where the unit looks.</summary>
    void SetTargetRotate();

    /// <summary>Sets the camera's height above the unit's eyes in metres. If <paramref name="IstargetCam"/> is false, a fixed height is used instead.</summary>
    void SetHeight(float fHeight, bool IstargetCam);

    void SetRight(float fRight);

    void SetBackDistance(float fBackDistance);

    /// <summary>Sets whether the camera moves up and down with the unit's body, as in a heavy hit.</summary>
    void SetAttachedBoneCamera(bool bAttach);

    bool GetAttachedBoneCamera();

    void SetRoatePosition(Vector3 OriginPos, Vector3 OriginAngles);

    float GetRight();

    float GetHeight();

    float GetBackDistance();

    Quaternion GetRotate();

    /// <summary>Returns pitch, yaw and roll in degrees, without the steeper view before a wall that <see cref="GetRotate"/> includes.</summary>
    Vector3 GetAngles();

    void UpdateTransform();

    /// <summary>Turns the camera smoothly to where the unit looks.</summary>
    void TurnBackTarget();

    /// <summary>Takes over from another view, starting at its position.</summary>
    void OnChangeFollowState(float backDistance, float height, float right, Quaternion rotation);

    UnitController? GetTarget();

    /// <summary>The enemy on which the camera is locked; null for none.</summary>
    Node? LockOnTarget { get; }
}
