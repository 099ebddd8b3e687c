namespace Ardo.Platform;

/// <summary>What the publisher tells players: notices, pages, and messages that arrive while the game doesn't run.</summary>
public abstract class NotificationService : Service
{
    /// <summary>Shows a page of the web.</summary>
    public abstract void GoURL(string strTitle, string strUrl);

    /// <summary>The notices of the day, and after them what is on offer.</summary>
    public abstract void ShowToday();

    public abstract void ShowBanner();

    /// <summary>Lets the device show a message at a time; answers its number, or -1 when there is nothing to say.</summary>
    public abstract int SetLocalPushByDate(string? strMsg, int year, int month, int day, int hour, int min, int sec);

    /// <summary>The same after so much time.</summary>
    public abstract int SetLocalPushAfter(string? strMsg, int year, int month, int day, int hour, int min, int sec);

    public abstract bool CancelLocalPush(int id);

    public abstract void CancelAllLocalPush();

    /// <summary>The player wants this kind of message, or no longer.</summary>
    public abstract void SetPushEnable(ePushType type, bool bEnable);
}
