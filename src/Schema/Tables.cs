namespace Ardo.Schema;

/// <summary>All tables by name. The table "item", for example, holds the rows of the namespace item_meta.</summary>
public static partial class Tables
{
    public static IReadOnlyList<string> Names { get; } = AllNames.Split(' ');
}
