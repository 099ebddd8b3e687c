namespace Ardo.Platform;

/// <summary>Asks the player for permission to use a function of the device.</summary>
public abstract class PermissionService : Service
{
    /// <summary>Asks for a permission and calls the action if the player grants it. Nothing is called after a refusal.</summary>
    public abstract void RequestPermission(Action? onSuccess, string strPermission);
}
