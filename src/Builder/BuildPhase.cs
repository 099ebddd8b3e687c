namespace Ardo.Builder;

/// <summary>
/// The phase in which a build step runs. Cheap checks come before expensive rendering. Steps of one phase run in parallel, and can read the files that steps of
/// earlier phases made.
/// </summary>
public enum BuildPhase
{
    /// <summary>Resources of the first window, which is shown while the rest is still being built.</summary>
    FirstWindow,

    /// <summary>Table rows that are generated from the files of zones (world/places) and of songs.</summary>
    GeneratedTables,
    Tables,

    /// <summary>Checks that only need tables and texts.</summary>
    QuickChecks,
    Assets,
    ModelPictures,
    AssetChecks,
}
