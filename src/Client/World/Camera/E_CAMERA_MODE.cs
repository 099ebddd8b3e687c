namespace Ardo.World;

/// <summary>How the camera follows; each mode is a view of the same name on the rig.</summary>
public enum E_CAMERA_MODE
{
    _None = 0,
    FollowTargetBackView = 1,
    FollowTargetShoulderView = 2,
}
