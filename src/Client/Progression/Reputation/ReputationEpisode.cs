namespace Ardo.Progression;

/// <summary>A group of towns.</summary>
public readonly record struct ReputationEpisode(int Number, string Name);
