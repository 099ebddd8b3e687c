namespace Ardo.World;

/// <summary>A closer view over the unit's shoulder.</summary>
public sealed class FollowTargetShoulderView : FollowTarget
{
    public override E_CAMERA_MODE GetMode() => E_CAMERA_MODE.FollowTargetShoulderView;
}
