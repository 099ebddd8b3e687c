namespace Ardo.Engine;

/// <summary>One clip as its track's mixer sees it: how much it counts now, and its values.</summary>
public readonly record struct TimelineInput(float Weight, TimelineBehaviour Behaviour);
