using System.Text.Json.Serialization;

namespace Ardo.Assets;

/// <summary>One bundle of the registry.</summary>
public sealed class AssetInfo
{
    /// <summary>The file below the bundles' folder.</summary>
    public string m_FileName = "";

    /// <summary>The folder on the patch server that holds it.</summary>
    public string m_FileVersion = "";

    public long m_FileSize;

    /// <summary>The resource version in which the file last changed.</summary>
    public long m_ResVersion;

    public string m_FileChecksum = "";

    /// <summary>How many loads hold the bundle.</summary>
    [JsonIgnore]
    public int m_RefCount;

    [JsonIgnore]
    public Bundle? m_AssetBundle;
}
