using System.Text.Json.Serialization;

namespace Ardo.Assets;

/// <summary>A bundle in the registry's patch list.</summary>
public sealed class AssetInfo
{
    /// <summary>Path relative to the folder of the bundles.</summary>
    public string m_FileName = "";

    /// <summary>Folder on the patch server that contains the file.</summary>
    public string m_FileVersion = "";

    public long m_FileSize;

    /// <summary>The resource version in which the file was last changed.</summary>
    public long m_ResVersion;

    public string m_Hash = "";
    public string m_FileChecksum = "";
    public bool m_IsChanged;
    public bool m_IsZip;

    /// <summary>Reference count of the open bundle, which is closed when the count falls to 0.</summary>
    [JsonIgnore]
    public int m_RefCount;

    [JsonIgnore]
    public Bundle? m_AssetBundle;
}
