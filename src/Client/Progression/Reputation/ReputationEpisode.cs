namespace Ardo.Progression;

/// <summary>Towns that belong together.</summary>
public readonly record struct ReputationEpisode(int Number, string Name);
