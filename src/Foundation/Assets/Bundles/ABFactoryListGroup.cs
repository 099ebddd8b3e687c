namespace Ardo.Assets;

/// <summary>Assigns tags to download types, which determine when the bundles with these tags are downloaded.</summary>
public sealed class ABFactoryListGroup
{
    public string groupName = "";
    public List<ABFactoryListGroupTag> GroupTags = [];

    public ABFactoryListGroupTag? GetGroupTag(DownloadType type) => GroupTags.Find(tag => tag.type == type);

    public DownloadType FindDownloadType(int tagIndex) =>
        GroupTags.Find(tag => tag.tags.Contains(tagIndex))?.type ?? DownloadType.NOT_USED;
}
