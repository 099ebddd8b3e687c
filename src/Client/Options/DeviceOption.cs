/*
 * Ties four notice switches to preference keys, with 1 as the value when none is stored;
 * respelling a key would lose the stored choice.
 */
namespace Ardo.Options;

/// <summary>What the player wants to be told.</summary>
public sealed record DeviceOption
{
    [Preference("eNoticeAlarm", 1)]
    public bool NoticeAlaram { get; init; }

    [Preference("eSystemAlarm", 1)]
    public bool SystemAlaram { get; init; }

    [Preference("ePushAlaram", 1)]
    public bool PushAlaram { get; init; }

    [Preference("eNightAlaram", 1)]
    public bool NightAlaram { get; init; }
}
