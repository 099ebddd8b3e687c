namespace Ardo.Ui;

/// <summary>
/// Opens the list of ways to gain experience. nQuestId is the main quest for which the player's level is too low, or the last quest of the story.
/// </summary>
public readonly record struct GuideLevelUpParam(int nQuestId);
