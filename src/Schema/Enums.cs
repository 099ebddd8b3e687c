namespace Ardo.Schema;

/// <summary>All enumerations by their full names.</summary>
public static partial class Enums
{
    public static IReadOnlyList<string> Names { get; } = AllNames.Split(' ');
}
