namespace Ardo.Ui;

/// <summary>The story quest for which the player's level is too low, or the last quest of the story.</summary>
public readonly record struct GuideLevelUpParam(int nQuestId);
