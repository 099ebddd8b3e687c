namespace Ardo.Engine;

/// <summary>How a label handles text that doesn't fit its size.</summary>
public enum LabelFit
{
    /// <summary>Reduces the font size, down to the smallest readable one.</summary>
    Shrink,

    /// <summary>Cuts the text and ends it with "…".</summary>
    Cut,

    /// <summary>Adapts width and height to the text, which only wraps at its line breaks.</summary>
    Grow,

    /// <summary>Keeps the width and adapts the height to the text.</summary>
    GrowDown,
}
