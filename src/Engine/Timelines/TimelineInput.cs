namespace Ardo.Engine;

/// <summary>The current state of a clip for its track's mixer: weight (0 to 1), values, and progress from 0 at its start to 1 at its end.</summary>
public readonly record struct TimelineInput(float Weight, TimelineBehaviour Behaviour, float Progress = 0);
