namespace Ardo.Assets;

/// <summary>Loads assets by path and creates objects from them.</summary>
public sealed partial class RuntimeObjectManager : SingletonMB<RuntimeObjectManager>
{
    /// <summary>Loads an asset from the downloaded bundles, or from the program's own assets if usePatch is false.</summary>
    public static T? LoadResource<T>(string strPath, bool usePatch)
        where T : class
    {
        strPath = strPath.Replace('\\', '/');
        return usePatch ? AssetBundleManager.LoadAsset<T>(strPath) : BuiltInAssets.Load<T>(strPath);
    }

    public T? Load<T>(string strPath, bool bErrorLog = true)
        where T : class
    {
        T? asset = LoadResource<T>(strPath, usePatch: true);
        if (asset is null && bErrorLog) Debug.LogErrorFormat("{0} is null!!", strPath);
        else if (asset is null) Debug.LogWarningFormat("{0} is null!!", strPath);
        return asset;
    }

    /// <summary>Creates an object from the template at this path.</summary>
    public T? Instantiate<T>(string strPath, bool usePatch)
        where T : EngineObject
    {
        T? template = LoadResource<T>(strPath, usePatch);
        if (template is null) Debug.LogErrorFormat("{0} is null!!", strPath);
        return EngineFunc.InstantiateObj(template);
    }
}
