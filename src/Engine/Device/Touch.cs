namespace Ardo.Engine;

/// <summary>State of a finger on the screen in this frame, in pixels from the lower left corner. The mouse with its left button held is finger 0.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta);
