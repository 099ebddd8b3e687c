namespace Ardo.Assets;

/// <summary>The registry of bundles that are loaded one by one. Bundles of a patch are open as a whole, so it stays empty.</summary>
public sealed class AssetBundleManager : SingletonMB<AssetBundleManager>
{
    /// <summary>An asset out of the patched bundles.</summary>
    public static T? LoadAsset<T>(string strPath)
        where T : class => ABFactoryLoadManager.LoadAsset<T>(strPath);

    /// <summary>Loads the bundle that holds a scene; with the patch's bundles open there is nothing to do.</summary>
    public void LoadAssetbundleScene(string sceneName)
    {
    }

    /// <summary>Unloads what this registry loaded.</summary>
    public void UnloadLoadeAssetBundle()
    {
    }
}
