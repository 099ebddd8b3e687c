namespace Ardo.Assets;

/// <summary>A folder of bundle sources.</summary>
public sealed class ABFactoryListNode
{
    public string path = "";
    public string parent = "";
    public int tagIndex;
    public int depth;

    /// <summary>The folder yields no bundle.</summary>
    public bool isExclude;

    /// <summary>Its sub-folders are nodes of their own, and it yields no bundle itself.</summary>
    public bool isRoot;
    public bool isFoldout;
    public bool isShow;
}
