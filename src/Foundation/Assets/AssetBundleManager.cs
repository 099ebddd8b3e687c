using System.Text.Json;

namespace Ardo.Assets;

/// <summary>The registry of bundles that are loaded one by one. Bundles of a patch are open as a whole, so in a normal run it stays empty.</summary>
public sealed partial class AssetBundleManager : SingletonMB<AssetBundleManager>
{
    const string VERSION_NAME = "version.json";

    readonly Dictionary<string, AssetInfo> m_BundleIndexList = [];
    AssetbundleInfo m_AssetbundleInfo = new();
    RootManifest? m_RootAssetBundleManifest;
    string m_BasePath = "";

    /// <summary>An asset out of the patched bundles.</summary>
    public static T? LoadAsset<T>(string strPath)
        where T : class => ABFactoryLoadManager.LoadAsset<T>(strPath);

    /// <summary>Loads the bundle that holds a scene; with the patch's bundles open there is nothing to do.</summary>
    public void LoadAssetbundleScene(string sceneName)
    {
    }

    public AssetbundleInfo GetAssetbundleInfo() => m_AssetbundleInfo;

    public AssetInfo? GetEntry(string strAssetBundleName) => m_BundleIndexList.GetValueOrDefault(strAssetBundleName);

    /// <summary>
    /// Takes over a patch list for the bundles of a folder. A list that can't be read, or names files elsewhere, is refused and leaves the registry empty.
    /// </summary>
    public void InitializePatchListByJsonBuffer(string strPatchPath, string strJsonData)
    {
        RemoveAll();
        if (Read<AssetbundleInfo>(strJsonData) is not { } info || info.m_BundleList.Exists(entry => Device.PathWithin(strPatchPath, entry.m_FileName) == null))
            throw new PatchException("PatchList Json Parsing Error");
        (m_BasePath, m_AssetbundleInfo) = (strPatchPath, info);
        foreach (AssetInfo entry in info.m_BundleList) m_BundleIndexList.TryAdd(entry.m_FileName, entry);
    }

    /// <summary>Reads which bundles need which; nothing loads without it.</summary>
    public bool InitializeManifest(string strManiFestFilename)
    {
        string path = m_BasePath + strManiFestFilename;
        m_RootAssetBundleManifest = File.Exists(path) ? Read<RootManifest>(File.ReadAllText(path)) : null;
        return m_RootAssetBundleManifest != null;
    }

    public void RemoveAll()
    {
        UnLoadAllAssetBundle();
        m_BundleIndexList.Clear();
        m_AssetbundleInfo = new();
        m_RootAssetBundleManifest = null;
    }

    /// <summary>Whether a file is the one that the list describes.</summary>
    public static bool CheckFile(string path, AssetInfo info) => File.Exists(path) && new FileInfo(path).Length == info.m_FileSize
        && StreamKeyGenerateHelper.GenerateKeySHA1(path) == info.m_FileChecksum;

    public static string GetVersionFileName() => $"{Device.DataFolder}/{VERSION_NAME}";

    public static void SaveVersion(long nVersion) => BuildUtil.WriteToFile(GetVersionFileName(), Json.Write(new VersionInfo { m_nResourceVersion = nVersion }));

    /// <summary>0 while nothing was ever patched.</summary>
    public static long LoadVersion() =>
        File.Exists(GetVersionFileName()) ? Read<VersionInfo>(File.ReadAllText(GetVersionFileName()))?.m_nResourceVersion ?? 0 : 0;

    static T? Read<T>(string json) where T : class
    {
        try
        {
            return json == "" ? null : Json.Read<T>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
