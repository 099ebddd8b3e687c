namespace Ardo.Ui;

/// <summary>The part of the story that waits for a higher level, or ends it.</summary>
public readonly record struct GuideLevelUpParam(int nQuestId);
