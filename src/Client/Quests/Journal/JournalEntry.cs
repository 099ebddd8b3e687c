namespace Ardo.Quests;

/// <summary>A line of the journal: a quest, or the heading over some.</summary>
/// <param name="QuestMetaID">0 for a heading.</param>
/// <param name="Count">What stands at the line's end.</param>
/// <param name="Description">The quest in one sentence; what must come before a heading.</param>
/// <param name="Script">What the one says who asks for it.</param>
/// <param name="NpcImage">His picture.</param>
public readonly record struct JournalEntry(
    int QuestMetaID, string Name, QuestJournalUI.eQuestState State, string Count, string Description = "", string Script = "", string NpcImage = "")
{
    public bool IsQuest => QuestMetaID != 0;

    /// <summary>It is done, and its thanks wait; those of a heading are for many quests.</summary>
    public bool HasReward { get; init; }

    /// <summary>The wire ends with it.</summary>
    public bool IsLast { get; init; }
}
