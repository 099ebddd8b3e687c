namespace Ardo.Ui;

/// <summary>Opens the menu with the actions for another player, who is identified by the instant id of the character.</summary>
public readonly record struct UserChoiceMenuParam(int InstantId);
