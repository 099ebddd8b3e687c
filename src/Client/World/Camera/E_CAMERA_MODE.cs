namespace Ardo.World;

/// <summary>How the camera follows the player. Each mode is a view on the camera rig.</summary>
public enum E_CAMERA_MODE
{
    _None = 0,
    FollowTargetBackView = 1,
    FollowTargetShoulderView = 2,
}
