namespace Ardo.Items;

/// <summary>A line of additional information about an item.</summary>
/// <param name="Name">What the line is about; empty if it continues the line above.</param>
/// <param name="Text">The value.</param>
/// <param name="IsBad">Whether the value is highlighted, because it says what the player can't do with the item.</param>
/// <param name="Sign">Icon before the value; empty for none.</param>
/// <param name="SignColor">Colour of the icon; null for its own colours.</param>
public readonly record struct ItemFact(string Name, string Text, bool IsBad = false, string Sign = "", Color? SignColor = null);
