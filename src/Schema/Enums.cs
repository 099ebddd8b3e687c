namespace Ardo.Schema;

/// <summary>All enumerations by full name.</summary>
public static partial class Enums
{
    public static IReadOnlyList<string> Names { get; } = AllNames.Split(' ');
}
