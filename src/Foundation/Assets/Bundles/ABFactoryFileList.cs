namespace Ardo.Assets;

/// <summary>The folders that bundles are made of, their tags, and what each group downloads when.</summary>
public sealed class ABFactoryFileList
{
    public List<ABFactoryListNode> RootPath = [];
    public List<string> Tags = [];
    public List<ABFactoryListGroup> Groups = [];
}
