namespace Ardo.Assets;

/// <summary>The patch server's data about the latest build.</summary>
public sealed class ABPatchBuildUpdateData
{
    public string BuildVersion = "";
    public string BundleVersion = "";

    /// <summary>Web page from which a newer program can be downloaded.</summary>
    public string PatchUrl = "";
}
