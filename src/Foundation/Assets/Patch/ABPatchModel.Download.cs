namespace Ardo.Assets;

public sealed partial class ABPatchModel
{
    const int RETRY_MAX = 10, MAX_LIST = 5, WRITE_MAX = 100;
    const float TICK_SECONDS = 0.1f, WRITE_SECONDS = 0.001f;

    readonly Dictionary<string, long> dictDownloadSize = [];

    /// <summary>Downloads all bundles in the download list, several at a time. Records the revision of each as soon as it is complete.</summary>
    public Task DowloadPatchDataMutiAsync() => DownloadAndCommit(MAX_LIST);

    /// <summary>Downloads all bundles in the download list one after another.</summary>
    public Task DowloadPatchDataAsync() => DownloadAndCommit(1);

    /// <summary>Downloads other bundles from another address into another folder, without committing them. Returns whether all have arrived.</summary>
    public async Task<bool> TaskExtractDownload(string url, string localPath, List<ABFactoryData> list)
    {
        (m_OtherURL, m_LocalPath) = (url, localPath);
        m_DownloadList.Clear();
        m_DownloadList.AddRange(list);
        Init();
        bool hasAll = false;
        await Run(async cancel =>
        {
            await DownloadAll(MAX_LIST, cancel);
            hasAll = true;
        });
        return hasAll;
    }

    Task DownloadAndCommit(int atOnce)
    {
        Init();
        return Run(async cancel =>
        {
            await DownloadAll(atOnce, cancel);
            TaskPatchVerioningAsync();
            UpdateState(PatchState.DownloadPatchDataComplete);
        });
    }

    async Task DownloadAll(int atOnce, CancellationToken cancel)
    {
        UpdateState(PatchState.DownloadPatchData);
        dictDownloadSize.Clear();
        NowDownLoadSize.Value = 0;
        Queue<ABFactoryData> waiting = new(m_DownloadList);
        List<Task> running = [];
        while (waiting.Count > 0 || running.Count > 0)
        {
            while (running.Count < atOnce && waiting.TryDequeue(out ABFactoryData? next)) running.Add(Download(next, cancel));
            await Task.WhenAny([.. running, Clock.Delay(TICK_SECONDS, cancel)]);
            cancel.ThrowIfCancellationRequested();
            foreach (Task done in running.Where(task => task.IsCompleted).ToArray())
            {
                running.Remove(done);
                await done;
            }
            NowDownLoadSize.Value = dictDownloadSize.Values.Sum();
        }
    }

    async Task Download(ABFactoryData data, CancellationToken cancel)
    {
        FileDownLoadName = data.AssetBundle;
        await TaskDownloadWriteBinaryAsync(data, cancel);
        await WritePatchTemp(data, cancel);
        dictDownloadSize[data.AssetBundle] = data.FileSize;
        DownloadCount.Value++;
    }

    /// <summary>
    /// Records that a bundle is complete. Retries for a short time if the record can't be written, since another program may have its file open.
    /// </summary>
    async Task WritePatchTemp(ABFactoryData data, CancellationToken cancel)
    {
        for (int attempt = 0; attempt < WRITE_MAX; attempt++)
        {
            try
            {
                RevisionFile.Append(m_LocalPath + PATCHING_TEMP, [new(data.AssetBundle, (int)data.Revision)]);
                return;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                await Clock.Delay(WRITE_SECONDS, cancel);
            }
        }
        throw new PatchException($"{data.AssetBundle} write fail");
    }

    async Task TaskDownloadWriteBinaryAsync(ABFactoryData data, CancellationToken cancel)
    {
        string url = $"{AssetbundleURL}{PATCH_OUTPUT_DIR}/{data.AssetBundle}", path = LocalFile(data), draft = path + ".part";
        // Skips a file that is already complete. Another instance of the game may have downloaded it while this one waited for its turn.
        if (await ABFactoryHashKey.GenerateBlockAsync(path, cancel) == data.CheckSum)
        {
            ABFactoryLoadManager.Release(data.AssetBundle);
            return;
        }
        for (int attempt = 0; attempt < RETRY_MAX; attempt++)
        {
            DownloadProgress.Value = 0;
            WebAnswer answer = await Web.Get(url, draft, part => ShowProgress(data, part), cancel);
            cancel.ThrowIfCancellationRequested();
            if (answer.Error is { } error && !IsTransient(error)) throw new PatchException(error);
            if (answer.Error != null || await ABFactoryHashKey.GenerateBlockAsync(draft, cancel) != data.CheckSum) continue;
            ABFactoryLoadManager.Release(data.AssetBundle);
            // Downloads go to a ".part" file first, so that a file with the bundle's name is always complete.
            File.Move(draft, path, overwrite: true);
            return;
        }
        File.Delete(draft);
        throw new PatchException($"{data.AssetBundle} CheckSum Fail");
    }

    void ShowProgress(ABFactoryData data, float part)
    {
        dictDownloadSize[data.AssetBundle] = (long)(data.FileSize * part);
        DownloadProgress.Value = part;
    }

    static bool IsTransient(string error) =>
        error.Contains("unable to read data", StringComparison.OrdinalIgnoreCase) || error.Contains("unknown error", StringComparison.OrdinalIgnoreCase);
}
