namespace Ardo.Engine;

/// <summary>How new pixels meet those behind them.</summary>
enum Blend
{
    /// <summary>They replace them.</summary>
    None,

    /// <summary>By their alpha.</summary>
    Alpha,

    /// <summary>They add their light.</summary>
    Add,
}
