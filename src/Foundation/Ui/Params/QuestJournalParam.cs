using ardo_define;

namespace Ardo.Ui;

/// <summary>Opens the quest journal.</summary>
/// <param name="QuestMetaID">The quest to select.</param>
/// <param name="eForceStartingType">The quest type whose tab is opened; 0 for the type of the selected quest.</param>
public readonly record struct QuestJournalParam(int QuestMetaID, QuestType_e eForceStartingType);
