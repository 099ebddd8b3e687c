/*
 * Keeps a build's bundle entries in separate lists and returns selections of them as new lists.
 */
namespace Ardo.Assets;

/// <summary>The patch list with all bundles of a build.</summary>
public sealed class ABFactoryList
{
    public long RevisionSVN;
    public long ResourceVersion;
    public string VersionStamp = "";
    public string GroupName = "";
    public List<ABFactoryData> PreData = [];
    public List<ABFactoryData> Data = [];
    public List<ABFactoryData> OtherData = [];

    /// <summary>
    /// OtherData is left out. The entries are shared with the source lists, so changing one changes
    /// the patch list.
    /// </summary>
    public List<ABFactoryData> GetABFactoryDataList() => [.. PreData, .. Data];

    public List<ABFactoryData> GetABFactoryDataList(DownloadType type) => type switch
    {
        DownloadType.PRE_DOWNLOAD => [.. PreData],
        DownloadType.PATCH_DOWNLOAD => [.. Data],
        _ => [],
    };
}
