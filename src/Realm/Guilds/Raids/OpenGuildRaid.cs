namespace Ardo.Realm.Guilds;

/// <summary>A step of the guild's cellar that was paid for. Until its time is over its people may try as often as they like.</summary>
public sealed class OpenGuildRaid
{
    [PastDate]
    public DateTime Since { get; set; }

    public DateTime Until { get; set; }

    /// <summary>How often it was opened.</summary>
    public int Times { get; set; }

    public bool IsCleared { get; set; }

    internal bool IsOpen(DateTime now) => !IsCleared && now < Until;
}
