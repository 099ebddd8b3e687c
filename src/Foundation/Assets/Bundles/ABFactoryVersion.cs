namespace Ardo.Assets;

/// <summary>The versions of the program that packs the bundles.</summary>
public static class ABFactoryVersion
{
    public const string GameVersion = "0.0.5", BundleVersion = "0.0.6";
    public const int VersionCode = 21;
}
