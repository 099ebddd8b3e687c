namespace Ardo.Assets;

/// <summary>The resource version of the bundles on the device.</summary>
public sealed class VersionInfo
{
    public long m_nResourceVersion;
}
