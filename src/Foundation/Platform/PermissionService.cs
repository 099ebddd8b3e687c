namespace Ardo.Platform;

/// <summary>Asks the player whether the game may use something of the device.</summary>
public abstract class PermissionService : Service
{
    /// <summary>Goes on with the action once the player allows it; a refusal is not answered.</summary>
    public abstract void RequestPermission(Action? onSuccess, string strPermission);
}
