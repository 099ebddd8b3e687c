namespace Ardo.Assets;

/// <summary>Opens the downloaded bundles and loads assets from them.</summary>
public sealed class ABFactoryLoadManager : AutoSingletonMB<ABFactoryLoadManager>
{
    static readonly List<string> BundleNames = [];
    static readonly Dictionary<string, Bundle> DictAssetBundleRefs = [];

    static readonly Dictionary<Type, string[]> s_Extensions = new()
    {
        [typeof(Node)] = [".ui", ".glb"],
        [typeof(Material)] = [".mat"],
        [typeof(AudioClip)] = [".wav", ".ogg", ".mp3"],
        [typeof(Texture)] = [".png", ".tga"],
    };

    static ABFactoryLoadManager() => App.Reset.Add(Clear);

    /// <summary>Opens all bundles of a download type. Returns the names of those that can't be opened.</summary>
    public static async Task<List<string>> LoadAllAssetBundleAsync(ABFactoryList patchList, DownloadType type)
    {
        await Clock.Delay(0.001f);
        AddBundleNames(patchList.GetABFactoryDataList(type).Select(data => data.AssetBundle));
        return [.. BundleNames.Where(name => GetAssetBundle(name) == null)];
    }

    /// <summary>Adds bundle names, up to the first one that is already known.</summary>
    public static void AddBundleNames(IEnumerable<string> bundleNames) =>
        BundleNames.AddRange(bundleNames.TakeWhile(name => !BundleNames.Contains(name)).ToArray());

    public static Bundle? GetAssetBundle(string name) =>
        !BundleNames.Contains(name) ? null : DictAssetBundleRefs.GetValueOrDefault(name) ?? LoadAssetBundle(name);

    /// <summary>Closes a bundle before its file is replaced. The next use opens the new file.</summary>
    public static void Release(string name)
    {
        if (DictAssetBundleRefs.Remove(name, out Bundle? bundle)) bundle.Close(withObjects: false);
    }

    static Bundle? LoadAssetBundle(string name)
    {
        Bundle? bundle = Device.PathWithin(BuildUtil.LOCAL_PATH, name) is { } path ? Bundle.Open(path) : null;
        if (bundle != null) DictAssetBundleRefs.Add(name, bundle);
        else Debug.LogWarning($"[AB] LoadAssetBundle Fail : {name}");
        return bundle;
    }

    public static string FindABFactoryList(string strAssetPath) => ABFactoryListManager.Instance.GetBundleName(strAssetPath);
    public static string GetAssetBundleListName(string strAssetPath) => FindABFactoryList(strAssetPath) + BuildUtil.ASSETBUNDLE_EXT;

    /// <summary>Loads an asset by its path. An exact match takes precedence over a name that only contains the path.</summary>
    public static T? LoadAsset<T>(string assetName) where T : class
    {
        string path = assetName.ToLowerInvariant();
        return GetAssetBundle(GetAssetBundleListName(path)) is { } bundle ? LoadAsset<T>(bundle, path) : null;
    }

    /// <summary>Loads an asset from an open bundle by its path in lower case.</summary>
    public static T? LoadAsset<T>(Bundle bundle, string path) where T : class
    {
        List<string> candidates = GetAssetPathFrom(path, typeof(T));
        string? match = candidates.Find(bundle.Names.Contains)
            ?? bundle.Names.FirstOrDefault(name => candidates.Contains(Path.ChangeExtension(name, null)))
            ?? bundle.Names.FirstOrDefault(name => candidates.Exists(name.Contains));
        return match == null ? null : bundle.Load<T>(match);
    }

    /// <summary>Whether the bundle of an asset can be opened.</summary>
    public static bool CheckExists(string path) => GetAssetBundle(GetAssetBundleListName(path.ToLowerInvariant())) is not null;

    /// <summary>Whether a template exists. Opens its bundle first, since only open bundles are searched.</summary>
    public static bool HasTemplate(string path)
    {
        CheckExists(path);
        return Engine.Assets.Find<Node>(path) is not null;
    }

    public static List<string> GetAssetPathFrom(string strPath, Type type) =>
        [.. s_Extensions.GetValueOrDefault(type, [""]).Select(extension => $"assets/{strPath}{extension}")];

    public static void Clear()
    {
        BundleNames.Clear();
        DictAssetBundleRefs.Clear();
    }
}
