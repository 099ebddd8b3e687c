namespace Ardo.Assets;

// Loading of single assets from the bundles in the registry.
public sealed partial class AssetBundleManager
{
    /// <summary>Loads an asset in the next frame.</summary>
    public async Task<T?> LoadAssetAsync<T>(string strPath)
        where T : class
    {
        await Clock.Delay(0.001f);
        return LoadAssetInternalByDirectoryType<T>(strPath);
    }

    /// <summary>Loads an asset by its path from the bundle of its folder, which is opened if necessary.</summary>
    public T? LoadAssetInternalByDirectoryType<T>(string strAssetPath)
        where T : class
    {
        string path = strAssetPath.Replace('\\', '/').ToLowerInvariant();
        return Open(ABFactoryLoadManager.GetAssetBundleListName(path)) is { } bundle ? ABFactoryLoadManager.LoadAsset<T>(bundle, path) : null;
    }

    /// <summary>Loads the asset that has the same name as its bundle.</summary>
    public T? LoadAssetInternalByFile<T>(string strPath)
        where T : class
    {
        string file = Path.GetFileNameWithoutExtension(strPath);
        return Open(strPath) is { } bundle && bundle.Names.FirstOrDefault(name => Path.GetFileNameWithoutExtension(name) == file) is { } found
            ? bundle.Load<T>(found) : null;
    }

    Bundle? Open(string name) => GetEntry(name) is { } entry && (entry.m_AssetBundle != null || LoadAssetBundle(name)) ? entry.m_AssetBundle : null;
}
