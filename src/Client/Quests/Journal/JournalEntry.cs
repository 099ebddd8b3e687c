namespace Ardo.Quests;

/// <summary>A row of the quest journal: a quest, or the heading of a group of quests.</summary>
/// <param name="QuestMetaID">Meta id of the quest; 0 for a heading.</param>
/// <param name="Count">The text at the end of the row, such as the quest's progress.</param>
/// <param name="Description">A summary of the quest; for a heading, what has to be finished before its group.</param>
/// <param name="Script">What the quest giver says.</param>
/// <param name="NpcImage">The quest giver's picture.</param>
public readonly record struct JournalEntry(
    int QuestMetaID, string Name, QuestJournalUI.eQuestState State, string Count, string Description = "", string Script = "", string NpcImage = "")
{
    public bool IsQuest => QuestMetaID != 0;

    /// <summary>Meta id of the group (a row of questInfo) to which the entry belongs; 0 for the quests in progress, which are always listed.</summary>
    public int Group { get; init; }

    /// <summary>Whether the quests below this heading are listed.</summary>
    public bool IsOpen { get; init; }

    /// <summary>Whether this is a later quest of the story, which can't be selected and whose name is hidden.</summary>
    public bool IsSecret { get; init; }

    public bool CanChoose => IsQuest && !IsSecret;

    /// <summary>Whether a reward can be taken: for a quest its own reward, for a heading the reward of the whole group.</summary>
    public bool HasReward { get; init; }

    /// <summary>Last entry of its chapter: the line that connects entries ends here.</summary>
    public bool IsLast { get; init; }
}
