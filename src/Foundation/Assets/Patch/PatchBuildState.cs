namespace Ardo.Assets;

/// <summary>The result of a version check.</summary>
public enum PatchBuildState
{
    Error = -1,
    None = 0,
    BuildUpdate = 1,
    AssetBundleUpdate = 2,
}
