/*
 * Fetches the bundle list, the patch list and the platform data from the patch server. Each step
 * works inside Run and reports its start and end through UpdateState. The patch list also fills
 * m_DownloadList, which the download steps work through later.
 */
namespace Ardo.Assets;

public sealed partial class ABPatchModel
{
    public Task DownloadBundleAsync()
    {
        Init();
        return Run(async cancel =>
        {
            LoadVersionData();
            UpdateState(PatchState.DownloadBundleList);
            BuildUtil.WriteToFile(m_LocalPath + BuildUtil.BUNDLE_LIST, await TaskDownloadTextAsync(PatchDataURL + BuildUtil.BUNDLE_LIST, cancel));
            UpdateState(PatchState.NeedDownloadPatchList);
        });
    }

    public Task DownloadPatchListAsync(DownloadType type)
    {
        Init();
        return Run(async cancel =>
        {
            LoadVersionData();
            UpdateState(PatchState.DownloadPatchList);
            PatchListData = LoadPatchJson<ABFactoryList>(await TaskDownloadTextAsync(PatchDataURL + BuildUtil.JSON_NAME, cancel));
            // An empty list for this type is an error too. A single name outside the bundle folder
            // rejects the whole list before m_DownloadList changes.
            if (PatchListData?.GetABFactoryDataList(type) is not { Count: > 0 } wanted || !IsSafe(PatchListData))
                throw new PatchException("PatchList Json Parsing Error");
            m_DownloadList.Clear();
            m_DownloadList.AddRange(wanted);
            UpdatePatchInfo();
            UpdateState(PatchState.DownloadPatchListComplete);
        });
    }

    /// <summary>Whether all file names in the list are inside the bundle folder.</summary>
    bool IsSafe(ABFactoryList list) =>
        list.GetABFactoryDataList().Concat(list.OtherData).All(data => Device.PathWithin(m_LocalPath, data.AssetBundle) != null);

    public Task DownloadPlatformAsync() => Run(async cancel =>
    {
        UpdateState(PatchState.DownloadPlatform);
        byte[] manifest = await TaskWebRequestAsync(PatchDataURL + BuildUtil.PLATFORM_NAME, cancel);
        // Unlike WriteToFile, this doesn't create the folder, so it must already exist, for
        // example from DownloadBundleAsync.
        await File.WriteAllBytesAsync(m_LocalPath + BuildUtil.PLATFORM_NAME, manifest, cancel);
        UpdateState(PatchState.NeedPatch);
    });
}
