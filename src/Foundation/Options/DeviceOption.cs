/*
 * Holds four notification switches, each stored under its own preference key; the defaults of 1
 * must stay in step with the true values that ReSet sets.
 */
namespace Ardo.Options;

/// <summary>Which notifications the player wants.</summary>
public sealed record DeviceOption
{
    [Preference("eNoticeAlarm", 1)]
    public bool NoticeAlarm { get; init; }

    [Preference("eSystemAlarm", 1)]
    public bool SystemAlaram { get; init; }

    [Preference("ePushAlaram", 1)]
    public bool PushAlaram { get; init; }

    [Preference("eNightAlaram", 1)]
    public bool NightAlaram { get; init; }

    public DeviceOption ReSet() => this with { NoticeAlarm = true, SystemAlaram = true, PushAlaram = true, NightAlaram = true };
}
