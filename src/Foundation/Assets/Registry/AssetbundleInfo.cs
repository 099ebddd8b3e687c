namespace Ardo.Assets;

/// <summary>The patch list of <see cref="AssetBundleManager"/>.</summary>
public sealed class AssetbundleInfo
{
    public string m_GameVersion = "0";
    public long m_ResourceVersion;
    public List<AssetInfo> m_BundleList = [];
}
