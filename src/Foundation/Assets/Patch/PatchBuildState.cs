namespace Ardo.Assets;

/// <summary>What a version check found.</summary>
public enum PatchBuildState
{
    Error = -1,
    None = 0,
    BuildUpdate = 1,
    AssetBundleUpdate = 2,
}
