namespace Ardo.Platform;

/// <summary>Can ask nobody, so it allows nothing.</summary>
public sealed class PermissionServiceDev : PermissionService
{
    public override void RequestPermission(Action? onSuccess, string strPermission)
    {
    }
}
