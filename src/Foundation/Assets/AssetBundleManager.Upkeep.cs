namespace Ardo.Assets;

// Functions for the program that creates the patch list, and the selection of the bundles' language.
public sealed partial class AssetBundleManager
{
    /// <summary>Selects the language of the bundles that exist in several languages.</summary>
    public void SetLanguage(eLanguage elang) => m_AssetbundleInfo.m_Variant = elang.ToString();

    /// <summary>Returns the name of a bundle in the selected language; the same name if the bundle doesn't exist in that language.</summary>
    public string RemapVariantName(string strAssetBundleName)
    {
        if (m_RootAssetBundleManifest?.AssetBundlesWithVariant is not { } all || !all.Contains(strAssetBundleName)) return strAssetBundleName;
        string[] wanted = strAssetBundleName.Split('.');
        string? found = all.Find(name => name.Split('.') is [var bundle, var variant, ..] && bundle == wanted[0] && variant == m_AssetbundleInfo.m_Variant);
        if (found is null) Debug.LogWarning(m_AssetbundleInfo.m_Variant, " is not supported language.");
        return found ?? strAssetBundleName;
    }

    /// <summary>Deletes the files of bundles that are no longer used.</summary>
    public void DeleteRemovedFile()
    {
        foreach (string name in m_AssetbundleInfo.m_DeletedBundleList)
            if (Device.PathWithin(m_BasePath, name) is { } file) File.Delete(file);
    }

    /// <summary>
    /// Adds a file from the folder of the bundles to the patch list. Returns null for a file that is already listed, and for the patch list itself.
    /// </summary>
    public AssetInfo? AddEntry(string strFullPathFilename)
    {
        string name = Path.GetRelativePath(m_BasePath, strFullPathFilename).Replace('\\', '/');
        if (name == BuildUtil.JSON_NAME) return null;
        AssetInfo info = new() { m_FileName = name, m_ResVersion = m_AssetbundleInfo.m_ResourceVersion };
        if (!m_BundleIndexList.TryAdd(name, info))
        {
            Debug.LogWarning(name, " is already added.");
            return null;
        }
        m_AssetbundleInfo.m_BundleList.Add(info);
        m_AssetbundleInfo.m_TotalCount = m_AssetbundleInfo.m_BundleList.Count;
        Measure(info);
        return info;
    }

    public void RemoveEntry(string strAssetbundleName)
    {
        if (!m_BundleIndexList.Remove(strAssetbundleName, out AssetInfo? info))
        {
            Debug.LogError($"RemoveEntry : {strAssetbundleName} is not found in entry");
            return;
        }
        m_AssetbundleInfo.m_BundleList.Remove(info);
        m_AssetbundleInfo.m_TotalCount = m_AssetbundleInfo.m_BundleList.Count;
        m_AssetbundleInfo.m_TotalSize -= info.m_FileSize;
    }

    /// <summary>Sorts the patch list by version, the latest first.</summary>
    public void SortInfo() => m_AssetbundleInfo.m_BundleList.Sort(static (one, other) => other.m_ResVersion.CompareTo(one.m_ResVersion));

    /// <summary>Whether the file of an entry has the size and the checksum in the patch list.</summary>
    public bool CheckEntry(AssetInfo info) => CheckFile(m_BasePath + info.m_FileName, info);

    /// <summary>Updates the size and the checksum of an entry after its file has changed, and increases its version.</summary>
    public void SetEntryFromFile(AssetInfo info)
    {
        if (!File.Exists(m_BasePath + info.m_FileName))
        {
            Debug.LogError($"CheckEntry : {m_BasePath}{info.m_FileName} is not exist");
            return;
        }
        Measure(info);
        info.m_ResVersion++;
    }

    public void ExportInfo(string strExportPath) => BuildUtil.SaveJsonFile(strExportPath, m_AssetbundleInfo);

    /// <summary>Returns the bundle folder of an asset from the configured list; the asset's path if it is in none of these folders.</summary>
    public static string FindBundleList(string strAssetPath)
    {
        if (ConfigData.BundleList.FirstOrDefault(Holds) is not { } folder) return strAssetPath;
        string rest = strAssetPath.Replace(folder, "", StringComparison.Ordinal);
        return folder.EndsWith('/') ? folder + rest[..Math.Max(rest.IndexOf('/'), 0)] : folder;

        // The listed name must not be just the beginning of a longer folder name.
        bool Holds(string listed) => strAssetPath.Contains(listed, StringComparison.Ordinal)
            && (listed.EndsWith('/') || $"{strAssetPath}/".Contains($"{listed}/", StringComparison.Ordinal));
    }

    void Measure(AssetInfo info)
    {
        string file = m_BasePath + info.m_FileName;
        m_AssetbundleInfo.m_TotalSize -= info.m_FileSize;
        (info.m_FileSize, info.m_FileChecksum) = (new FileInfo(file).Length, StreamKeyGenerateHelper.GenerateKeySHA1(file) ?? "");
        m_AssetbundleInfo.m_TotalSize += info.m_FileSize;
    }
}
