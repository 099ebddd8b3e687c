namespace Ardo.Realm.Guilds;

/// <summary>How far a guild is with something that all of its people do together.</summary>
public sealed class GuildQuestProgress
{
    /// <summary>The day or the week to which it belongs.</summary>
    [PastDate]
    public DateTime Began { get; set; }

    /// <summary>What was done of the present step.</summary>
    public int Count { get; set; }

    /// <summary>When each step was done. Whoever came later has no part in it.</summary>
    [PastDate]
    public List<DateTime> Done { get; set; } = [];

    /// <summary>Up to which step each of them has taken his share.</summary>
    public Dictionary<long, int> Taken { get; set; } = [];
}
