namespace Ardo.Items;

/// <summary>A step of a prefix effect: the number of items that it needs, and the stat that it adds.</summary>
public readonly record struct PrefixStep(int Count, StatLine Line, bool IsReached);
