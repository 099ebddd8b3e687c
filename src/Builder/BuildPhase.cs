namespace Ardo.Builder;

/// <summary>
/// When a step runs: what is cheap to check comes before what is dear to paint. Steps of the same turn run side by side, and find what those of
/// earlier ones made among their own sources.
/// </summary>
public enum BuildPhase
{
    /// <summary>What the first window shows while everything else is made.</summary>
    FirstWindow,

    /// <summary>Rows that places and songs bring along.</summary>
    GeneratedTables,
    Tables,

    /// <summary>Checks that need tables and texts only.</summary>
    QuickChecks,
    Assets,
    ModelPictures,
    AssetChecks,
}
