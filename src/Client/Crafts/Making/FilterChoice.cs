namespace Ardo.Crafts;

/// <summary>Something to show or to leave out, and what a press does.</summary>
public sealed record FilterChoice(string Name, bool IsOn, Action Press);
