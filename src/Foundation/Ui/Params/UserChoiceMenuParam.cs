namespace Ardo.Ui;

/// <summary>The other player whom the menu is about.</summary>
public readonly record struct UserChoiceMenuParam(int InstantId);
