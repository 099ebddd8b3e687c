namespace Ardo.Assets;

/// <summary>The versions of this build, from its version data; the first version if that is missing.</summary>
public static class CurrentBundleVersion
{
    const string FIRST = "1.0.0";

    public static string BundleVersion => ABFactoryVersionData.LoadVersionJson()?.BundleVersion ?? FIRST;

    public static string GameVersion => ABFactoryVersionData.LoadVersionJson()?.GameVersion ?? FIRST;

    public static int VersionCode => ABFactoryVersionData.LoadVersionJson()?.VersionCode ?? 1;
}
