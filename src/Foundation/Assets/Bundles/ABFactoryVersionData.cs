namespace Ardo.Assets;

/// <summary>The build's own record: versions, the patch server and the way to log in.</summary>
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

    /// <summary>The record that came with the program; none when it is missing.</summary>
    public static ABFactoryVersionData? LoadVersionJson() =>
        BuiltInAssets.Load<DataAsset>(JsonFileName) is { Text: { Length: > 0 } text } ? Json.Read<ABFactoryVersionData>(text) : null;

    /// <summary>A realm of this machine may come back on another port, so where it is now counts.</summary>
    public string AssetBundleURL() => $"{(LaunchSettings.Server != "" ? LaunchSettings.Server : ServerURL)}{ServerType}/assetbundles/output/";

    public string BuildVersionURL() => $"{AssetBundleURL()}{BuildUtil.GetPlatform()}/{BuildUtil.BUILD_VERSION_NAME}{BuildUtil.JSON_EXT}";

    /// <summary>A live build newer than the published one is under review.</summary>
    public bool IsReview(ABPatchBuildUpdateData buildData) => ServerType.Contains("LIVE", StringComparison.Ordinal)
        && BuildUtil.GetVersionCode(buildData.BuildVersion) < BuildUtil.GetVersionCode(GameVersion);
}
