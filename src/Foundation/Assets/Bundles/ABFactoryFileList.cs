namespace Ardo.Assets;

/// <summary>The folders from which bundles are built, their tags, and which tags each group downloads when.</summary>
public sealed class ABFactoryFileList
{
    public List<ABFactoryListNode> RootPath = [];
    public List<string> Tags = [];
    public List<ABFactoryListGroup> Groups = [];
}
