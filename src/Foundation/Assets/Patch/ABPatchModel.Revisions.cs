namespace Ardo.Assets;

public sealed partial class ABPatchModel
{
    const string META_BUNDLE = "bundle/meta_data.ardo";

    /// <summary>Determines the bundles that must be downloaded.</summary>
    public Task CheckRevisionAsync(DownloadType type)
    {
        Init();
        return Run(async cancel =>
        {
            bool needed = await TaskRevisionCheckAsync(type, cancel);
            // An earlier patch may have been interrupted after the downloads, before their revisions were recorded. They are recorded now.
            if (!needed) TaskPatchVerioningAsync();
            UpdateState(needed ? PatchState.NeedPlatformInfo : PatchState.NoChanged);
            UpdatePatchInfo();
        });
    }

    async Task<bool> TaskRevisionCheckAsync(DownloadType type, CancellationToken cancel)
    {
        UpdateState(PatchState.RevisionCheck);
        m_DownloadList.Clear();
        var committed = RevisionFile.Read(m_LocalPath + PATCH_VERSION);
        var fresh = RevisionFile.Read(m_LocalPath + PATCHING_TEMP);
        ABFactoryListManager.Instance.RefreshAssetList();
        List<int> tags = GetGroupTags(type);
        List<ABFactoryData> entries = PatchListData!.GetABFactoryDataList(type);
        IEnumerable<ABFactoryData> wanted = entries.Where(data => IsWanted(data, tags));
        if (type == DownloadType.PRE_DOWNLOAD) wanted = wanted.Concat(PatchListData.OtherData);
        m_DownloadList.AddRange(wanted.Where(data => IsOutdated(data, committed, fresh)).Distinct());
        NowDownLoadSize.Value = TotalDownLoadSize.Value = DownloadCount.Value = entries.Count;
        await CheckMetaFile(entries, cancel);
        return m_DownloadList.Count > 0;
    }

    static bool IsWanted(ABFactoryData data, List<int> tags)
    {
        if (!data.AssetBundle.Contains("bundle/", StringComparison.Ordinal)) return true;
        string folder = data.AssetBundle.Replace("bundle/", "", StringComparison.Ordinal).Replace(BuildUtil.ASSETBUNDLE_EXT, "", StringComparison.Ordinal);
        return tags.Contains(ABFactoryListManager.Instance.GetTagIndex(folder));
    }

    bool IsOutdated(ABFactoryData data, OrderedDictionary<string, int> committed, OrderedDictionary<string, int> fresh) =>
        !File.Exists(LocalFile(data)) || (data.Revision != committed.GetValueOrDefault(data.AssetBundle) && !fresh.ContainsKey(data.AssetBundle));

    List<int> GetGroupTags(DownloadType type) => string.IsNullOrEmpty(PatchListData?.GroupName) ? []
        : ABFactoryListManager.Instance.Groups.Find(group => group.groupName == PatchListData.GroupName)?.GetGroupTag(type)?.tags ?? [];

    /// <summary>Also compares the checksum of the bundle that contains the game's tables, since its revision number alone could be wrong.</summary>
    async Task CheckMetaFile(List<ABFactoryData> entries, CancellationToken cancel)
    {
        if (entries.Find(data => data.AssetBundle == META_BUNDLE) is not { } meta || m_DownloadList.Contains(meta) || !File.Exists(LocalFile(meta))) return;
        if (await ABFactoryHashKey.GenerateBlockAsync(LocalFile(meta), cancel) != meta.CheckSum) m_DownloadList.Add(meta);
    }

    /// <summary>
    /// Compares the checksums of all bundles in the background while the game runs. Damaged bundles are downloaded again, or deleted so that the next start
    /// downloads them.
    /// </summary>
    public async Task MendAsync(DownloadType type, CancellationToken cancel)
    {
        foreach (ABFactoryData data in PatchListData!.GetABFactoryDataList(type).Where(data => File.Exists(LocalFile(data))))
        {
            if (await ABFactoryHashKey.GenerateBlockAsync(LocalFile(data), cancel) == data.CheckSum) continue;
            Log.Warning($"{data.AssetBundle} is damaged and fetched again");
            using IDisposable? turn = await TakeTurn(cancel);
            try
            {
                await TaskDownloadWriteBinaryAsync(data, cancel);
            }
            catch (PatchException)
            {
                ABFactoryLoadManager.Release(data.AssetBundle);
                File.Delete(LocalFile(data));
                continue;
            }
            ABFactoryLoadManager.GetAssetBundle(data.AssetBundle);
        }
    }

    /// <summary>Compares the checksums of all files, which is slower than comparing revisions.</summary>
    public Task ValidatePatchListAsync(DownloadType type)
    {
        Init();
        return Run(async cancel =>
        {
            UpdateState(PatchState.ValidatePatchList);
            m_DownloadList.Clear();
            List<ABFactoryData> entries = PatchListData!.GetABFactoryDataList(type);
            (DownloadCount.Value, DownloadCountMax.Value) = (0, entries.Count);
            foreach (ABFactoryData data in entries)
            {
                DownloadCount.Value++;
                if (await ABFactoryHashKey.GenerateBlockAsync(LocalFile(data), cancel) != data.CheckSum) m_DownloadList.Add(data);
            }
            UpdateState(m_DownloadList.Count > 0 ? PatchState.NeedPlatformInfo : PatchState.NoChanged);
            UpdatePatchInfo();
        });
    }

    /// <summary>
    /// Records the revisions of the downloaded bundles. The order of the steps ensures that a crash at any point leaves files that the next check can handle.
    /// </summary>
    void TaskPatchVerioningAsync()
    {
        UpdateState(PatchState.DownloadPatchVersioning);
        string committed = m_LocalPath + PATCH_VERSION, fresh = m_LocalPath + PATCHING_TEMP, record = m_LocalPath + BUILD_VERSION;
        if (File.Exists(fresh))
        {
            OrderedDictionary<string, int> known = RevisionFile.Read(fresh);
            RevisionFile.Append(fresh, RevisionFile.Read(committed).Where(old => !known.ContainsKey(old.Key)));
            File.Move(fresh, committed, overwrite: true);
        }
        else if (!IsOlder(record)) return;
        if (m_BuildUpdateData != null) BuildUtil.SaveJsonFile(record, m_BuildUpdateData);
    }

    // Whether the recorded bundle version is older than the server's. The server can raise its version without changing a bundle. The record must be updated
    // then, otherwise each login would ask for a patch.
    bool IsOlder(string record) => m_BuildUpdateData != null && File.Exists(record)
        && BuildUtil.GetVersionCode(LoadPatchJson<ABPatchBuildUpdateData>(File.ReadAllText(record))?.BundleVersion)
            < BuildUtil.GetVersionCode(m_BuildUpdateData.BundleVersion);
}
