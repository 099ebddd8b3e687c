namespace Ardo.Engine;

/// <summary>Calls a method by name on the player's object when the clip reaches a time.</summary>
public readonly record struct ClipEvent(float Time, string Method, string Text);
