namespace Ardo.Engine;

/// <summary>How drawn pixels are combined with those behind them.</summary>
enum Blend
{
    /// <summary>Drawn pixels replace those behind them.</summary>
    None,

    /// <summary>Drawn pixels are mixed with those behind them by their alpha.</summary>
    Alpha,

    /// <summary>Drawn pixels are added to those behind them.</summary>
    Add,
}
