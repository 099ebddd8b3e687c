namespace Ardo.Assets;

/// <summary>What the patch server says of the newest build.</summary>
public sealed class ABPatchBuildUpdateData
{
    public string BuildVersion = "";
    public string BundleVersion = "";

    /// <summary>Where a newer program is to be had.</summary>
    public string PatchUrl = "";
}
