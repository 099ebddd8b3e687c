namespace Ardo.Crafts;

/// <summary>An option of a filter, with the action for a click.</summary>
public sealed record FilterChoice(string Name, bool IsOn, Action Press);
