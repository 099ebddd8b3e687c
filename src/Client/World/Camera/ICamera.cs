namespace Ardo.World;

/// <summary>Functions of every view of the camera rig.</summary>
public interface ICamera
{
    /// <summary>Stops the automatic turning of the camera, for example while the player turns it.</summary>
    void Lock();

    void UnLock();

    bool IsLock();

    /// <summary>Follows a unit and moves behind it at once.</summary>
    void SetTargetNPosition(UnitController TargetObj);

    /// <summary>Follows a unit; null follows none.</summary>
    void LookTarget(UnitController? TargetObj);

    E_CAMERA_MODE GetMode();

    /// <summary>Turns the camera round the unit. An input of 1 is a stick that is pushed to its end.</summary>
    void UpdateRotateY(float fRotY);

    void UpdateRotateX(float fRotX);

    /// <summary>Called when the player stops turning the camera.</summary>
    void EndRotate();
}
