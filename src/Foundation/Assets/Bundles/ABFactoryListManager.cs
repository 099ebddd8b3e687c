namespace Ardo.Assets;

/// <summary>Knows which bundle holds an asset, and which tag a bundle's folder carries.</summary>
public sealed class ABFactoryListManager : Singleton<ABFactoryListManager>
{
    ABFactoryFileList m_AssetNodeList = new();
    List<string> m_AssetList = [];

    public List<ABFactoryListNode> RootPath => m_AssetNodeList.RootPath;
    public List<string> Tags => m_AssetNodeList.Tags;
    public List<ABFactoryListGroup> Groups => m_AssetNodeList.Groups;

    public static string GetAssetListPath() => BuildUtil.LOCAL_PATH + BuildUtil.BUNDLE_LIST;

    public bool LoadAssetList()
    {
        if (RootPath.Count > 0 || BuildUtil.LoadJsonFile<ABFactoryFileList>(GetAssetListPath()) is not { } list) return false;
        m_AssetNodeList = list;
        return true;
    }

    /// <summary>Reads the folder list anew from the player's folder.</summary>
    public void RefreshAssetList()
    {
        RootPath.Clear();
        m_AssetList.Clear();
        LoadAssetList();
    }

    /// <summary>The tag of a folder; the first tag for a folder that nobody listed.</summary>
    public int GetTagIndex(string path) => RootPath.Find(node => node.path == path)?.tagIndex ?? 0;

    public List<string> GetAssetList(string rootPath) =>
        [.. RootPath.Where(node => !node.isExclude && !node.isRoot).Select(node => rootPath + node.path)];

    /// <summary>The bundle of an asset, up to the folder boundary at which the listed folder's name ends.</summary>
    public string GetBundleName(string strAssetPath)
    {
        if (m_AssetList.Count == 0)
        {
            RefreshAssetList();
            m_AssetList = GetAssetList("bundle/");
        }
        if (m_AssetList.Find(strAssetPath.Contains) is not { } folder) return strAssetPath;
        string rest = strAssetPath.Replace(folder, "", StringComparison.Ordinal);
        return folder + rest[..Math.Max(rest.IndexOf('/'), 0)];
    }
}
