using ardo_define;

namespace Ardo.Ui;

/// <summary>What the journal opens with.</summary>
/// <param name="QuestMetaID">The quest that is chosen.</param>
/// <param name="eForceStartingType">The tab of this kind of quests is shown; 0 leaves it to the quest.</param>
public readonly record struct QuestJournalParam(int QuestMetaID, QuestType_e eForceStartingType);
