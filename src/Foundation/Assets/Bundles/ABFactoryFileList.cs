namespace Ardo.Assets;

/// <summary>The folders from which bundles are built, their tags, and the groups that determine when the bundles with a tag are downloaded.</summary>
public sealed class ABFactoryFileList
{
    public List<ABFactoryListNode> RootPath = [];
    public List<string> Tags = [];
    public List<ABFactoryListGroup> Groups = [];
}
