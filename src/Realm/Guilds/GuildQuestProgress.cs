namespace Ardo.Realm.Guilds;

/// <summary>The progress of a guild quest.</summary>
public sealed class GuildQuestProgress
{
    /// <summary>Start of the day or week to which the quest belongs.</summary>
    [PastDate]
    public DateTime Began { get; set; }

    /// <summary>Progress of the current step.</summary>
    public int Count { get; set; }

    /// <summary>When each step was completed. Members who joined after that get no reward for the step.</summary>
    [PastDate]
    public List<DateTime> Done { get; set; } = [];

    /// <summary>By member: the number of steps whose reward was collected.</summary>
    public Dictionary<long, int> Taken { get; set; } = [];
}
