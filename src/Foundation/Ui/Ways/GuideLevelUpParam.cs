namespace Ardo.Ui;

/// <summary>The quest that waits for a higher level, for the window that says what brings one nearer.</summary>
public readonly record struct GuideLevelUpParam(int nQuestId);
