namespace Ardo.Platform;

/// <summary>When a notification is due.</summary>
public sealed class KvNotificationTime
{
    public int year, month, day, hour, minute, sec;
}
