namespace Ardo.Engine;

/// <summary>How a label handles text that doesn't fit its size.</summary>
public enum LabelFit
{
    /// <summary>Wraps the text and reduces the font size until the text fits, but not below 10.</summary>
    Shrink,

    /// <summary>Cuts the text and ends it with "…".</summary>
    Cut,

    /// <summary>Adapts width and height to the text, which only wraps at its line breaks.</summary>
    Grow,

    /// <summary>Keeps the width and adapts the height to the text.</summary>
    GrowDown,
}
