/*
 * Time fields of a KvNotificationData, whose pushType tells a date from a delay.
 */
namespace Ardo.Platform;

public sealed class KvNotificationTime
{
    public int year, month, day, hour, minute, sec;
}
