namespace Ardo.Account;

/// <summary>Messages that reach the player while the game doesn't run.</summary>
public abstract class NotificationService : Service
{
    /// <summary>The player wants this kind of message, or no longer.</summary>
    public abstract void SetPushEnable(ePushType type, bool bEnable);
}
