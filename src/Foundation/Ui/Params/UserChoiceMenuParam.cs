namespace Ardo.Ui;

/// <summary>The player for whom the menu opens.</summary>
public readonly record struct UserChoiceMenuParam(int InstantId);
