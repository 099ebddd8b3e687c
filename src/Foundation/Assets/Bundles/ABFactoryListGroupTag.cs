namespace Ardo.Assets;

/// <summary>The tags of one kind of download.</summary>
public sealed class ABFactoryListGroupTag
{
    public DownloadType type;
    public List<int> tags = [];
}
