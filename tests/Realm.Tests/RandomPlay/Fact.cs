namespace Ardo.Tests;

/// <summary>Something that a player's screen shows, and what the realm knows about it.</summary>
/// <param name="Name">What is compared.</param>
/// <param name="Shown">What the screen shows.</param>
/// <param name="Real">What it should show.</param>
/// <param name="Seconds">How long the two may differ, because the screen is only updated at times.</param>
readonly record struct Fact(string Name, object? Shown, object? Real, int Seconds = 5)
{
    /// <summary>Whether the screen is right. Compared as text, since messages often have other types of numbers than the realm.</summary>
    public bool IsRight => $"{Shown}" == $"{Real}";

    /// <summary>Returns a text for a set, which doesn't depend on its order.</summary>
    public static string Set<T>(IEnumerable<T>? all) => string.Join(", ", (all ?? []).Select(one => $"{one}").Order(StringComparer.Ordinal));
}
