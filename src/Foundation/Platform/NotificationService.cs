namespace Ardo.Platform;

/// <summary>The publisher's notices, web pages and push messages.</summary>
public abstract class NotificationService : Service
{
    public abstract void GoURL(string strTitle, string strUrl);

    /// <summary>Shows the notices of the day, then the current offers.</summary>
    public abstract void ShowToday();

    public abstract void ShowBanner();

    /// <summary>Schedules a local notification at a date. Returns its id, or -1 if the text is null.</summary>
    public abstract int SetLocalPushByDate(string? strMsg, int year, int month, int day, int hour, int min, int sec);

    /// <summary>Like <see cref="SetLocalPushByDate"/>, but the numbers are a time span from now instead of a date.</summary>
    public abstract int SetLocalPushAfter(string? strMsg, int year, int month, int day, int hour, int min, int sec);

    public abstract bool CancelLocalPush(int id);

    public abstract void CancelAllLocalPush();

    /// <summary>Switches a type of push messages on or off.</summary>
    public abstract void SetPushEnable(ePushType type, bool bEnable);
}
