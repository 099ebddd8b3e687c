namespace Ardo.Platform;

/// <summary>Grants nothing, since there is no platform to ask.</summary>
public sealed class PermissionServiceDev : PermissionService
{
    public override void RequestPermission(Action? onSuccess, string strPermission)
    {
    }
}
