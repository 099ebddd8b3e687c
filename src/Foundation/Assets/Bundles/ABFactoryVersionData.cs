namespace Ardo.Assets;

/// <summary>Version data of this build: version numbers, patch server and login type.</summary>
public sealed class ABFactoryVersionData
{
    public const string JsonFileName = "version_data";

    public string GameVersion = "";
    public string BundleVersion = "";
    public string ServerURL = "";
    public string ServerType = "";
    public string BuildTimeStamp = "";
    public string PatchGroup = "";
    public int VersionCode;
    public int Revision;
    public int LoginType;

    /// <summary>Loads the version data that comes with the program; null if it is missing.</summary>
    public static ABFactoryVersionData? LoadVersionJson() =>
        BuiltInAssets.Load<DataAsset>(JsonFileName) is { Text: { Length: > 0 } text } ? Json.Read<ABFactoryVersionData>(text) : null;

    /// <summary>Saves the data in the game's data folder, from where an automatic build takes them.</summary>
    public void SaveVersionJson() => BuildUtil.SaveJsonFile($"{BuildUtil.ROOT_PATH}/{JsonFileName}{BuildUtil.JSON_EXT}", this);

    /// <summary>Returns the address of the bundles. The current address of a local server takes precedence, since its port may have changed.</summary>
    public string AssetBundleURL() => $"{(LaunchSettings.Server != "" ? LaunchSettings.Server : ServerURL)}{ServerType}/assetbundles/output/";

    public string BuildVersionURL() => $"{AssetBundleURL()}{BuildUtil.GetPlatform()}/{BuildUtil.BUILD_VERSION_NAME}{BuildUtil.JSON_EXT}";

    /// <summary>Whether this build is newer than the published one on a live server, and thus still in review.</summary>
    public bool IsReview(ABPatchBuildUpdateData buildData) => ServerType.Contains("LIVE", StringComparison.Ordinal)
        && BuildUtil.GetVersionCode(buildData.BuildVersion) < BuildUtil.GetVersionCode(GameVersion);

    public override string ToString() => $" |GameVersion:{GameVersion} |BundleVersion:{BundleVersion} |ServerURL:{ServerURL} |ServerType:{ServerType}"
        + $" |VersionCode:{VersionCode} |Revision:{Revision} |PatchGroup:{PatchGroup} |LoginType:{LoginType}";
}
