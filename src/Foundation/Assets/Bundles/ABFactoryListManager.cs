namespace Ardo.Assets;

/// <summary>Finds the bundle of an asset and the tag of a bundle's folder.</summary>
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

    /// <summary>Reads the folder list again from the downloaded file.</summary>
    public void RefreshAssetList()
    {
        RootPath.Clear();
        m_AssetList.Clear();
        LoadAssetList();
    }

    /// <summary>Returns the tag index of a folder; 0 for an unknown folder.</summary>
    public int GetTagIndex(string path) => RootPath.Find(node => node.path == path)?.tagIndex ?? 0;

    public List<string> GetAssetList(string rootPath) =>
        [.. RootPath.Where(node => !node.isExclude && !node.isRoot).Select(node => rootPath + node.path)];

    /// <summary>Returns the bundle name for an asset: the listed folder in its path, plus the part up to the next "/".</summary>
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
