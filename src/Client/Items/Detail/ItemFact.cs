namespace Ardo.Items;

/// <summary>Something else to know about a thing.</summary>
public readonly record struct ItemFact(string Name, string Text, bool IsBad = false);
