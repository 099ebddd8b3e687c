namespace Ardo.Items;

/// <summary>What comes with so many pieces of a look.</summary>
public readonly record struct PrefixStep(int Count, StatLine Line, bool IsReached);
