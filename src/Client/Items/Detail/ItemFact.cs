namespace Ardo.Items;

/// <summary>A line of additional information about an item.</summary>
public readonly record struct ItemFact(string Name, string Text, bool IsBad = false);
