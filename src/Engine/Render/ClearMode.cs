namespace Ardo.Engine;

/// <summary>What a camera clears before it draws.</summary>
public enum ClearMode
{
    Sky,
    Color,

    /// <summary>Clears only the depth buffer, so that the camera draws over the existing image.</summary>
    Depth,
    Nothing,
}
