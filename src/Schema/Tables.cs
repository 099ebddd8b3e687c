namespace Ardo.Schema;

/// <summary>All tables by name, as in "item" for the rows of item_meta.</summary>
public static partial class Tables
{
    public static IReadOnlyList<string> Names { get; } = AllNames.Split(' ');
}
