namespace Ardo.World;

/// <summary>What every view of the rig can do.</summary>
public interface ICamera
{
    /// <summary>Holds the direction, as while the player turns it.</summary>
    void Lock();

    void UnLock();

    bool IsLock();

    /// <summary>Follows a unit and stands behind it at once.</summary>
    void SetTargetNPosition(UnitController TargetObj);

    /// <summary>Follows a unit, or nobody.</summary>
    void LookTarget(UnitController? TargetObj);

    E_CAMERA_MODE GetMode();

    /// <summary>Turns round the unit; 1 is a stick pushed to its end.</summary>
    void UpdateRotateY(float fRotY);

    void UpdateRotateX(float fRotX);

    /// <summary>The player lets go.</summary>
    void EndRotate();
}
