namespace Ardo.Schema;

/// <summary>The full names of all enumerations.</summary>
public static partial class Enums
{
    public static IReadOnlyList<string> Names { get; } = AllNames.Split(' ');
}
