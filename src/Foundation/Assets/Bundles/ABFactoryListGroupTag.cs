namespace Ardo.Assets;

/// <summary>The tags that belong to a download type.</summary>
public sealed class ABFactoryListGroupTag
{
    public DownloadType type;
    public List<int> tags = [];
}
