using Ardo.Data;

namespace Ardo.Assets;

// Downloads by a service of the operating system. Desktop systems have none, so the patch window uses the usual download.
public sealed partial class ABPatchModel
{
    public const string PATCHING_BACKGROUND_TEMP = "patching_background_temp.txt";

    const int ALL_HERE = 3023;
    const float FOLLOW_SECONDS = 0.01f;

    /// <summary>Lets the service download all bundles in the download list, then checks and commits them.</summary>
    public Task DownloadBackgroundAsync(IBackgroundDownload service)
    {
        Init();
        return Run(async cancel =>
        {
            await IOSTaskBackGroundDownloadPatchDataMultiAsync(service, cancel);
            UpdateState(PatchState.DownloadBackgroundCheckSum);
            bool matches = await IOSTaskBackGroundCheckSum(cancel);
            TaskPatchVerioningAsync();
            UpdateState(matches ? PatchState.DownloadPatchDataComplete : PatchState.DownloadPatchDataFail);
        });
    }

    /// <summary>Checks and commits what the service has downloaded since the last start. Returns whether there was anything.</summary>
    public async Task<bool> IOSTaskBackGroundPreCheckSum()
    {
        if (!File.Exists(BuildUtil.LOCAL_PATH + PATCHING_BACKGROUND_TEMP)) return false;
        await Run(async cancel =>
        {
            UpdateState(PatchState.DownloadBackgroundVersioningCheckSum);
            await IOSTaskBackGroundCheckSum(cancel);
            TaskPatchVerioningAsync();
        });
        return true;
    }

    async Task IOSTaskBackGroundDownloadPatchDataMultiAsync(IBackgroundDownload service, CancellationToken cancel)
    {
        UpdateState(PatchState.DownloadPatchData);
        service.Start(Json.Write(new { list = m_DownloadList }), $"{AssetbundleURL}{PATCH_OUTPUT_DIR}/", LocalizeText.SystemTranslation(ALL_HERE));
        (NowDownLoadSize.Value, DownloadCount.Value) = (0, 0);
        int total = service.TotalCount;
        do
        {
            await Clock.Delay(FOLLOW_SECONDS, cancel);
            NowDownLoadSize.Value = (long)service.CurrentBytes;
        }
        while (service.DownloadedCount < total);
        // The service may write its list of files a moment after the last file.
        await Clock.Delay(0.1f, cancel);
        NowDownLoadSize.Value = TotalDownLoadSize.Value;
    }

    /// <summary>Records the downloaded bundles whose checksums match. Returns false if one doesn't.</summary>
    async Task<bool> IOSTaskBackGroundCheckSum(CancellationToken cancel)
    {
        (NowDownLoadSize.Value, TotalDownLoadSize.Value) = (0, 0);
        string fetched = m_LocalPath + PATCHING_BACKGROUND_TEMP;
        if (!File.Exists(fetched)) return true;
        TotalDownLoadSize.Value = RevisionFile.Read(fetched).Count;
        bool matches = true;
        foreach ((int i, ABFactoryData data) in m_DownloadList.Index().Where(entry => File.Exists(LocalFile(entry.Item))))
        {
            if (await ABFactoryHashKey.GenerateBlockAsync(LocalFile(data), cancel) != data.CheckSum)
            {
                matches = false;
                continue;
            }
            await WritePatchTemp(data, cancel);
            NowDownLoadSize.Value = i + 1;
        }
        NowDownLoadSize.Value = TotalDownLoadSize.Value;
        File.Delete(fetched);
        return matches;
    }
}
