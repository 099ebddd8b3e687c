namespace Ardo.Engine;

/// <summary>Calls a method by name on the components of the <see cref="ClipPlayer"/>'s node when the clip reaches a time in seconds.</summary>
public readonly record struct ClipEvent(float Time, string Method, string Text);
