namespace Ardo.Assets;

/// <summary>The resource version of the downloaded bundles.</summary>
public sealed class VersionInfo
{
    public long m_nResourceVersion;
}
