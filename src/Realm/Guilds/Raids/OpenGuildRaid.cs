namespace Ardo.Realm.Guilds;

/// <summary>A raid that a guild has paid for. Until it is cleared or its time is over, members can try any number of times.</summary>
public sealed class OpenGuildRaid
{
    [PastDate]
    public DateTime Since { get; set; }

    public DateTime Until { get; set; }

    /// <summary>How many times this raid has been opened.</summary>
    public int Times { get; set; }

    public bool IsCleared { get; set; }

    internal bool IsOpen(DateTime now) => !IsCleared && now < Until;
}
