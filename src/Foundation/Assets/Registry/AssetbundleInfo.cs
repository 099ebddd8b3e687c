using System.Text.Json.Serialization;

namespace Ardo.Assets;

/// <summary>The patch list of <see cref="AssetBundleManager"/>.</summary>
public sealed class AssetbundleInfo
{
    /// <summary>The language in which bundles are loaded if they exist in several languages, such as "english".</summary>
    [JsonIgnore]
    public string m_Variant = "";

    public string m_Platform = "";
    public string m_PlatformFile = "";
    public long m_TotalCount;
    public long m_TotalSize;
    public string m_GameVersion = "0";
    public long m_ResourceVersion;
    public List<AssetInfo> m_BundleList = [];

    /// <summary>Names of bundles that are no longer used.</summary>
    public List<string> m_DeletedBundleList = [];
}
