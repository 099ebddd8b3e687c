using quest_meta;

namespace Ardo.Quests;

/// <summary>A change of a quest, which the processor for the quest's type presents to the player.</summary>
public readonly record struct QuestEvent(eEVENT State, quest_data Row)
{
    /// <summary>Not 0 if the server teleports the player after the dialogue.</summary>
    public int WarpCondition { get; init; }

    public bool Success { get; init; }

    public bool ShowResult { get; init; }

    /// <summary>Instance id of the unit that contributed to the quest; 0 for none.</summary>
    public int Contributor { get; init; }

    /// <summary>For a quest that is offered unexpectedly: the time in milliseconds to accept it, and whether this time is running.</summary>
    public int RemainTimeMs { get; init; }

    public bool IsProceeding { get; init; }
}
