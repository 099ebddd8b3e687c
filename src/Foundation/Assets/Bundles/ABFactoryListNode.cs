namespace Ardo.Assets;

/// <summary>A folder from which bundles are built.</summary>
public sealed class ABFactoryListNode
{
    public string path = "";
    public string parent = "";
    public int tagIndex;
    public int depth;

    /// <summary>Whether the folder is left out of all bundles.</summary>
    public bool isExclude;

    /// <summary>Whether only the subfolders have bundles, but not the folder itself.</summary>
    public bool isRoot;
    public bool isFoldout;
    public bool isShow;
}
