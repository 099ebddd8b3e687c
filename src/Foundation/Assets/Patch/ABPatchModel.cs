using Ardo.Wire;

namespace Ardo.Assets;

/// <summary>Runs the steps of the patch process. Its state and progress can be observed.</summary>
public sealed partial class ABPatchModel(ABFactoryVersionData? version = null)
{
    public const string PATCH_VERSION = "patch_version.txt", PATCHING_TEMP = "patching_temp.txt", BUILD_VERSION = "build_version.json",
        PATCH_DATA_DIR = "patchdata", PATCH_OUTPUT_DIR = "out";

    const float WAIT_SECONDS = 0.1f;

    public readonly Observable<PatchState> State = new(PatchState.None);
    public readonly Observable<long> DownloadCount = new(0), DownloadCountMax = new(0), NowDownLoadSize = new(0), TotalDownLoadSize = new(0);
    public readonly Observable<float> DownloadProgress = new(0);

    readonly List<ABFactoryData> m_DownloadList = [];
    CancellationTokenSource? m_CTS;
    string m_LocalPath = "";

    /// <summary>Address for bundles of another server; null for the usual one.</summary>
    string? m_OtherURL;

    ABPatchBuildUpdateData? m_BuildUpdateData;

    public ABFactoryList? PatchListData { get; private set; }
    public ABFactoryVersionData? VersionData { get; private set; } = version;
    public string PatchURL => m_BuildUpdateData?.PatchUrl ?? "";
    public string? ErrorMsg { get; private set; }
    public string FileDownLoadName { get; private set; } = "";
    public bool m_IsError => State.Value == PatchState.Error;

    public void Init()
    {
        m_CTS ??= new();
        UpdateState(PatchState.None);
    }

    public void UpdateState(PatchState state, string? errorMsg = null)
    {
        ErrorMsg = errorMsg;
        State.Value = state;
    }

    /// <summary>Cancels all running steps. State and counters stay as they are.</summary>
    public void Stop()
    {
        m_CTS?.Cancel();
        m_CTS = null;
        m_DownloadList.Clear();
    }

    public void Cancel()
    {
        UpdateState(PatchState.None, $"Cancel : {State.Value}");
        Stop();
    }

    /// <summary>Runs a step. Any exception leads to the error state, unless the step was cancelled.</summary>
    async Task Run(Func<CancellationToken, Task> step)
    {
        CancellationToken cancel = (m_CTS ??= new()).Token;
        try
        {
            using IDisposable? turn = await TakeTurn(cancel);
            await step(cancel);
        }
        catch (Exception e)
        {
            if (!cancel.IsCancellationRequested) UpdateState(PatchState.Error, PatchException.TextOf(e));
        }
    }

    /// <summary>
    /// Waits until this instance may change the bundles, and returns the lock. All instances of the game share the bundles, so only one may change them at a
    /// time.
    /// </summary>
    static async Task<IDisposable?> TakeTurn(CancellationToken cancel)
    {
        string file = BuildUtil.LOCAL_PATH + "turn";
        while (true)
        {
            try
            {
                if (LockFile.TryTake(file) is { } turn) return turn;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return null; // The bundle folder can't be written. The step runs without the lock and fails with a message about the cause.
            }
            await Clock.Delay(WAIT_SECONDS, cancel);
        }
    }

    void UpdatePatchInfo()
    {
        FileDownLoadName = "";
        DownloadCount.Value = 0;
        TotalDownLoadSize.Value = m_DownloadList.Sum(data => data.FileSize);
        DownloadCountMax.Value = m_DownloadList.Count;
    }

    /// <summary>Returns the path of a bundle. Throws an exception if its name leads outside the folder.</summary>
    string LocalFile(ABFactoryData data) =>
        Device.PathWithin(m_LocalPath, data.AssetBundle) ?? throw new PatchException("PatchList Json Parsing Error");
}
