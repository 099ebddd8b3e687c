namespace Ardo.Engine;

/// <summary>How drawn pixels are combined with those behind them.</summary>
enum Blend
{
    /// <summary>They replace the pixels behind them.</summary>
    None,

    /// <summary>They are mixed by their alpha.</summary>
    Alpha,

    /// <summary>They are added to the pixels behind them.</summary>
    Add,
}
