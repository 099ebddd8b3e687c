namespace Ardo.Assets;

// Bundles are counted: each stays open as long as somebody holds it.
public sealed partial class AssetBundleManager
{
    readonly HashSet<AssetInfo> m_LoadedBundleList = [], m_UnloadExceptionalBundleList = [];

    public int LoadedCount => m_LoadedBundleList.Count;

    /// <summary>Opens a bundle and all that it needs, or holds them once more.</summary>
    public bool LoadAssetBundle(string strPath)
    {
        if (m_RootAssetBundleManifest is null || GetEntry(strPath) is null)
        {
            Debug.LogWarning(strPath, " is not registered, or the manifest is missing");
            return false;
        }
        // The manifest names all that is needed, however deep; going down from each would count shared ones again.
        foreach (AssetInfo entry in WithDependencies(strPath)) Hold(entry);
        return true;
    }

    public bool LoadAllAssetBundle() => m_AssetbundleInfo.m_BundleList.TrueForAll(entry => LoadAssetBundle(entry.m_FileName));

    /// <summary>Lets go of a bundle and of all that it needs; what nobody holds any more is closed.</summary>
    public void UnLoadAssetBundle(string strPath)
    {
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

    /// <summary>Closes everything at once. Objects go with their bundle, unless it is marked as kept.</summary>
    public void UnloadLoadeAssetBundle()
    {
        foreach (AssetInfo entry in m_LoadedBundleList.ToArray()) Close(entry, !m_UnloadExceptionalBundleList.Contains(entry));
    }

    /// <summary>Marks the bundle of an asset, and all that it needs, as kept.</summary>
    public void AddUnloadExceptionalBundle(string strPath) =>
        m_UnloadExceptionalBundleList.UnionWith(WithDependencies(ABFactoryLoadManager.GetAssetBundleListName(strPath.Replace('\\', '/'))));

    public void ClearUnloadExceptionalBundle() => m_UnloadExceptionalBundleList.Clear();

    IEnumerable<AssetInfo> WithDependencies(string name) => m_RootAssetBundleManifest is not { } manifest ? []
        : manifest.GetAllDependencies(name).Prepend(name).Distinct().Select(GetEntry).OfType<AssetInfo>();

    void Hold(AssetInfo entry)
    {
        entry.m_AssetBundle ??= Bundle.Open(m_BasePath + entry.m_FileName);
        // The next start then checks every file again.
        if (entry.m_AssetBundle == null) SaveVersion(0);
        entry.m_RefCount++;
        m_LoadedBundleList.Add(entry);
    }

    void Close(AssetInfo entry, bool withObjects)
    {
        entry.m_AssetBundle?.Close(withObjects);
        entry.m_AssetBundle = null;
        m_LoadedBundleList.Remove(entry);
    }
}
