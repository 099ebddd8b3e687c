namespace Ardo.Builder;

/// <summary>
/// When a step runs: what is cheap to check comes before what is dear to paint. Steps of the same turn run side by side, and find what those of
/// earlier ones made among their own sources.
/// </summary>
public enum Turn
{
    /// <summary>What the first window shows while everything else is made.</summary>
    First,

    /// <summary>Rows that places and songs bring along.</summary>
    Brought,
    Tables,

    /// <summary>Checks that need tables and texts only.</summary>
    Words,
    Painting,
    Portraits,
    Checks,
}
