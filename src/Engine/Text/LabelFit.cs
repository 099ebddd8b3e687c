namespace Ardo.Engine;

/// <summary>What a label does when its text and its size don't agree.</summary>
public enum LabelFit
{
    /// <summary>The letters get smaller, down to the smallest that can be read.</summary>
    Shrink,

    /// <summary>What is too much is left out, with "…" at its place.</summary>
    Cut,

    /// <summary>The label takes the size of its text; lines break only where the text says so.</summary>
    Grow,

    /// <summary>The width stays, the height follows the text.</summary>
    GrowDown,
}
