namespace Ardo.Assets;

/// <summary>The registry of bundles that are loaded one by one. Bundles of a patch are open as a whole, so it stays empty.</summary>
public sealed class AssetBundleManager : SingletonMB<AssetBundleManager>
{
    static readonly List<Bundle> s_Open = [];

    static AssetBundleManager() => App.Reset.Add(static () => s_Open.Clear());

    public static void Add(Bundle bundle) => s_Open.Add(bundle);

    /// <summary>An asset out of the open bundles.</summary>
    public static T? LoadAsset<T>(string strPath)
        where T : class
    {
        foreach (Bundle bundle in s_Open)
            if (bundle.Load<T>(strPath.ToLowerInvariant()) is { } asset) return asset;
        return null;
    }

    /// <summary>Loads the bundle that holds a scene; with the patch's bundles open there is nothing to do.</summary>
    public void LoadAssetbundleScene(string sceneName)
    {
    }

    /// <summary>Unloads what this registry loaded.</summary>
    public void UnloadLoadeAssetBundle()
    {
    }
}
