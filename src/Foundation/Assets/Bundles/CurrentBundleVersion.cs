namespace Ardo.Assets;

/// <summary>The versions that are compiled into this build. The patcher uses them if it gets no others.</summary>
public static class CurrentBundleVersion
{
    public const string BundleVersion = "1.0.0", GameVersion = "1.0.0";
    public const int VersionCode = 1;
}
