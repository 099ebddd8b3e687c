namespace Ardo.Ui;

/// <summary>Opens the window for a player who was killed in the colosseum.</summary>
/// <param name="count">Seconds until the respawn.</param>
public readonly record struct ColosseumDieParam(int count);
