using quest_meta;

namespace Ardo.Quests;

/// <summary>Something that the processor of a quest's kind presents to the player.</summary>
public readonly record struct QuestEvent(eEVENT State, quest_data Row)
{
    /// <summary>The server takes the player elsewhere when the talk is over.</summary>
    public int WarpCondition { get; init; }

    public bool Success { get; init; }

    public bool ShowResult { get; init; }

    /// <summary>The unit that did something for it; 0 for none.</summary>
    public int Contributor { get; init; }
}
