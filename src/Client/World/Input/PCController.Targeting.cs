namespace Ardo.World;

// Whom the player's character is after.
public sealed partial class PCController
{
    /// <summary>Finds and keeps the target.</summary>
    public TargetProcessor p_TargetProcessor => field ??= Node.GetOrAddComponent<TargetProcessor>();

    /// <summary>Lets the camera keep to the target, or no longer; not from the back of a mount.</summary>
    public void ToggleLockOnState()
    {
        if (!p_UnitData.IsVehicle()) SetLockOnState(p_TargetProcessor.p_LockOnState = !p_TargetProcessor.p_LockOnState);
    }

    public static void SetLockOnState(bool bLockOn) => CameraHandler.Instance?.SetLockOnStateFollowCamera(bLockOn);
}
