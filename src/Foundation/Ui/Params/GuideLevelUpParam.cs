namespace Ardo.Ui;

/// <summary>The story quest for which the player's level is too low.</summary>
public readonly record struct GuideLevelUpParam(int nQuestId);
