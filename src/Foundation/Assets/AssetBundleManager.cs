using System.Text.Json;
using Ardo.Data;

namespace Ardo.Assets;

/// <summary>Registry of bundles that are loaded individually. It is normally empty, since the patcher opens all downloaded bundles at once.</summary>
public sealed partial class AssetBundleManager : SingletonMB<AssetBundleManager>
{
    const string VERSION_NAME = "version.json";
    const int TRY_AGAIN = 8;

    readonly Dictionary<string, AssetInfo> m_BundleIndexList = [];
    AssetbundleInfo m_AssetbundleInfo = new();
    RootManifest? m_RootAssetBundleManifest;
    string m_BasePath = "";

    /// <summary>Loads an asset from the downloaded bundles.</summary>
    public static T? LoadAsset<T>(string strPath)
        where T : class => ABFactoryLoadManager.LoadAsset<T>(strPath);

    /// <summary>Whether the bundle of an asset has been downloaded and can be opened.</summary>
    public static bool CheckAvailable(string strAssetPath) => ABFactoryLoadManager.CheckExists(strAssetPath);

    /// <summary>Opens the bundle that contains a scene.</summary>
    public static void LoadAssetbundleScene(string sceneName) => ABFactoryLoadManager.GetAssetBundle(ABFactoryLoadManager.GetAssetBundleListName(sceneName));

    public AssetbundleInfo GetAssetbundleInfo() => m_AssetbundleInfo;

    public AssetInfo? GetEntry(string strAssetBundleName) => m_BundleIndexList.GetValueOrDefault(strAssetBundleName);

    /// <summary>
    /// Reads the patch list for a folder's bundles. If the list is invalid or contains a path outside the folder, throws an exception and leaves the registry
    /// empty.
    /// </summary>
    public void InitializePatchListByJsonBuffer(string strPatchPath, string strJsonData)
    {
        RemoveAll();
        if (Read<AssetbundleInfo>(strJsonData) is not { } info || info.m_BundleList.Exists(entry => Device.PathWithin(strPatchPath, entry.m_FileName) == null))
            throw new PatchException(LocalizeText.SystemTranslation(TRY_AGAIN));
        (info.m_Platform, info.m_Variant) = (info.m_Platform.ToLowerInvariant(), m_AssetbundleInfo.m_Variant);
        (m_BasePath, m_AssetbundleInfo) = (strPatchPath, info);
        foreach (AssetInfo entry in info.m_BundleList) m_BundleIndexList.TryAdd(entry.m_FileName, entry);
    }

    /// <summary>Reads the dependencies of the bundles. No bundle can be loaded without them; returns false if they are missing.</summary>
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
        m_AssetbundleInfo = new()
        {
            m_Platform = m_AssetbundleInfo.m_Platform, m_Variant = m_AssetbundleInfo.m_Variant,
            m_GameVersion = m_AssetbundleInfo.m_GameVersion, m_ResourceVersion = m_AssetbundleInfo.m_ResourceVersion,
        };
        m_RootAssetBundleManifest = null;
    }

    /// <summary>Whether a file has the size and checksum in the patch list.</summary>
    public static bool CheckFile(string path, AssetInfo info) => File.Exists(path) && new FileInfo(path).Length == info.m_FileSize
        && StreamKeyGenerateHelper.GenerateKeySHA1(path) == info.m_FileChecksum;

    public static string GetVersionFileName() => $"{Device.DataFolder}/{VERSION_NAME}";

    public static void SaveVersion(long nVersion) => BuildUtil.WriteToFile(GetVersionFileName(), Json.Write(new VersionInfo { m_nResourceVersion = nVersion }));

    /// <summary>Returns the stored resource version; 0 if nothing has been patched yet.</summary>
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
