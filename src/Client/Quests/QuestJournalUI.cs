using ardo_define;

namespace Ardo.Quests;

/// <summary>What the journal opens with.</summary>
public static class QuestJournalUI
{
    /// <param name="eForceStartingType">The tab of this kind of quests is shown; 0 leaves it to the quest.</param>
    public readonly record struct QuestJournalParam(int QuestMetaID, QuestType_e eForceStartingType);
}
