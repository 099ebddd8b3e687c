namespace Ardo.Engine;

/// <summary>One clip as its track's mixer sees it: how much it counts now, its values, and how far it is from its start, 0, to its end, 1.</summary>
public readonly record struct TimelineInput(float Weight, TimelineBehaviour Behaviour, float Progress = 0);
