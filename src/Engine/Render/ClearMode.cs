namespace Ardo.Engine;

/// <summary>What a camera paints before it draws.</summary>
public enum ClearMode
{
    Sky,
    Color,

    /// <summary>Nothing, but what others drew no longer hides anything.</summary>
    Depth,
    Nothing,
}
