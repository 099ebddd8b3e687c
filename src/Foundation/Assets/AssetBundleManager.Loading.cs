namespace Ardo.Assets;

// Loading of bundles with reference counting: each stays open as long as it is in use.
public sealed partial class AssetBundleManager
{
    readonly HashSet<AssetInfo> m_LoadedBundleList = [], m_UnloadExceptionalBundleList = [];

    public int LoadedCount => m_LoadedBundleList.Count;

    public long LoadedTotalBytes() => m_LoadedBundleList.Sum(entry => entry.m_FileSize);

    /// <summary>Logs how often each bundle is in use, and whether it is open.</summary>
    public void DebugShowRefCount()
    {
        foreach (AssetInfo entry in m_AssetbundleInfo.m_BundleList)
            Debug.Log($"{entry.m_FileName} : {entry.m_RefCount} -> {(entry.m_AssetBundle is null ? "null" : "exist")}");
    }

    /// <summary>Opens a bundle and its dependencies if necessary, and increases their reference counts. Returns false for an unknown bundle.</summary>
    public bool LoadAssetBundle(string strPath)
    {
        if (!IsRegistered(strPath)) return false;
        foreach (AssetInfo entry in WithDependencies(strPath)) OpenFile(entry);
        AddRef(strPath);
        return true;
    }

    /// <summary>Increases the reference counts of a bundle and its dependencies.</summary>
    public void AddRef(string strPath)
    {
        // The manifest also lists indirect dependencies. Following the dependencies recursively would count shared bundles several times.
        if (IsRegistered(strPath))
            foreach (AssetInfo entry in WithDependencies(strPath)) entry.m_RefCount++;
    }

    /// <summary>Opens all bundles, up to the first one that fails.</summary>
    public bool LoadAllAssetBundle()
    {
        if (m_AssetbundleInfo.m_BundleList.Find(entry => !LoadAssetBundle(entry.m_FileName)) is not { } failed) return true;
        Debug.LogError($"AoadAllAssetBundle Failed : {failed.m_FileName}");
        return false;
    }

    /// <summary>Decreases the reference counts of a bundle and its dependencies, and closes those that are no longer in use.</summary>
    public void UnLoadAssetBundle(string strPath)
    {
        if (m_RootAssetBundleManifest is null) Debug.Log("UnLoadAssetBundle m_RootAssetBundleManifest null");
        foreach (AssetInfo entry in WithDependencies(strPath))
        {
            entry.m_RefCount = Math.Max(entry.m_RefCount - 1, 0);
            if (entry.m_RefCount == 0) Close(entry, withObjects: false);
        }
    }

    public void UnLoadAllAssetBundle()
    {
        foreach (AssetInfo entry in m_AssetbundleInfo.m_BundleList) UnLoadAssetBundle(entry.m_FileName);
    }

    /// <summary>
    /// Closes all bundles regardless of their reference counts. Loaded objects are destroyed, except those of bundles that are marked as kept.
    /// </summary>
    public void UnloadLoadeAssetBundle()
    {
        foreach (AssetInfo entry in m_LoadedBundleList.ToArray()) Close(entry, !m_UnloadExceptionalBundleList.Contains(entry));
    }

    /// <summary>Marks the bundle of an asset and its dependencies as kept.</summary>
    public void AddUnloadExceptionalBundle(string strPath) =>
        m_UnloadExceptionalBundleList.UnionWith(WithDependencies(ABFactoryLoadManager.GetAssetBundleListName(strPath.Replace('\\', '/'))));

    public void ClearUnloadExceptionalBundle() => m_UnloadExceptionalBundleList.Clear();

    IEnumerable<AssetInfo> WithDependencies(string name) => m_RootAssetBundleManifest is not { } manifest ? []
        : manifest.GetAllDependencies(RemapVariantName(name)).Prepend(name).Distinct().Select(GetEntry).OfType<AssetInfo>();

    bool IsRegistered(string strPath)
    {
        if (m_RootAssetBundleManifest is not null && GetEntry(strPath) is not null) return true;
        Debug.LogWarning(strPath, " is not registered, or the manifest is missing");
        return false;
    }

    void OpenFile(AssetInfo entry)
    {
        entry.m_AssetBundle ??= Device.PathWithin(m_BasePath, RemapVariantName(entry.m_FileName)) is { } file ? Bundle.Open(file) : null;
        // A bundle that can't be opened resets the stored version, so that the next start checks all files again.
        if (entry.m_AssetBundle == null) SaveVersion(0);
        m_LoadedBundleList.Add(entry);
    }

    void Close(AssetInfo entry, bool withObjects)
    {
        entry.m_AssetBundle?.Close(withObjects);
        entry.m_AssetBundle = null;
        m_LoadedBundleList.Remove(entry);
    }
}
