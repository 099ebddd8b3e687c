namespace Ardo.World;

/// <summary>What a view that follows a unit can do besides.</summary>
public interface IFollowTarget
{
    /// <summary>Turns to a unit at once and stays on it.</summary>
    void UpdateOnTarget(Node? target);

    void MoveHeightWithTween(float endHeight, float duration);

    /// <summary>Keeps turning to a unit, or to none; with <paramref name="rotateX"/> it looks up and down too.</summary>
    void SetLockOnTarget(Node? target, bool rotateX, bool isProlouge);

    /// <summary>Turns as fast as the unit now moves.</summary>
    void SetTargetCorrection();

    void StopLockOnRotateX();

    void StopTurnBackTarget();

    bool GetUserDisableLockOnTarget();

    /// <summary>Keeps the player's wish for this character.</summary>
    void SetUserDisableLockOnTarget(bool enable);

    /// <summary>Another view is just becoming this one.</summary>
    bool IsPlayingLerp();

    /// <summary>Looks where the unit looks.</summary>
    void SetTargetRotate();

    /// <summary>How far above the unit's eyes the view aims; away from a target it is always the same.</summary>
    void SetHeight(float fHeight, bool IstargetCam);

    void SetRight(float fRight);

    void SetBackDistance(float fBackDistance);

    /// <summary>Lets the view go up and down with the body, as in a heavy blow.</summary>
    void SetAttachedBoneCamera(bool bAttach);

    bool GetAttachedBoneCamera();

    void SetRoatePosition(Vector3 OriginPos, Vector3 OriginQuaternion);

    float GetRight();

    float GetHeight();

    float GetBackDistance();

    Quaternion GetRotate();

    void UpdateTransform();

    /// <summary>Swings round until it looks where the unit looks.</summary>
    void TurnBackTarget();

    /// <summary>Takes over from another view, beginning where that one stands.</summary>
    void OnChangeFollowState(float backDistance, float height, float right, Quaternion rotation);

    UnitController? GetTarget();

    /// <summary>The foe that the view keeps to.</summary>
    Node? LockOnTarget { get; }
}
