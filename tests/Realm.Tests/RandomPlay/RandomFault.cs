namespace Ardo.Tests;

/// <summary>Something wrong that a random game has shown. Its name stays the same if the game is repeated with fewer steps.</summary>
sealed class RandomFault(string name, string text) : Exception($"{name}: {text}")
{
    public string Name => name;
}
