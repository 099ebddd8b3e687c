namespace Ardo.Platform;

/// <summary>The time of a notification.</summary>
public sealed class KvNotificationTime
{
    public int year, month, day, hour, minute, sec;
}
