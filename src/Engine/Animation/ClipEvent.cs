namespace Ardo.Engine;

/// <summary>Calls a method by name on the components of the player's node when the clip reaches a time in seconds.</summary>
public readonly record struct ClipEvent(float Time, string Method, string Text);
