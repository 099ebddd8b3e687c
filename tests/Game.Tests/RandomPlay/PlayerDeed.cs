namespace Ardo;

/// <summary>Something that the player can do.</summary>
/// <param name="Weight">How often the player does it, compared with the others.</param>
/// <param name="Name">What the log calls it.</param>
/// <param name="Act">Does it and returns details for the log; null if the player can't do it at present.</param>
readonly record struct PlayerDeed(int Weight, string Name, Func<object?> Act);
