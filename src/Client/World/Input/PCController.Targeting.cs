namespace Ardo.World;

// The target of the player's character.
public sealed partial class PCController
{
    /// <summary>Selects the character's target.</summary>
    public TargetProcessor p_TargetProcessor => field ??= Node.GetOrAddComponent<TargetProcessor>();

    /// <summary>Locks the camera on the target, or ends the lock. Not possible on a vehicle.</summary>
    public void ToggleLockOnState()
    {
        if (!p_UnitData.IsVehicle()) SetLockOnState(p_TargetProcessor.p_LockOnState = !p_TargetProcessor.p_LockOnState);
    }

    public static void SetLockOnState(bool bLockOn) => CameraHandler.Instance?.SetLockOnStateFollowCamera(bLockOn);
}
