/*
 * Drives patching for the user interface: it forwards the model's progress values and offers
 * methods that start the steps. Most steps start a task and return at once, so callers follow
 * State instead of a result. Init prepares the model and watches State, stopping the model on an
 * error; Cancel undoes this and lets Init run again. StepPatchStart leads through the network and
 * maintenance checks to the version check, while the download and loading steps are started
 * separately. The two loading steps run inside Guarded, which turns exceptions into the Error
 * state.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>Starts the steps of the patch process: connection checks, downloads, and loading of the patched data.</summary>
public sealed class ABPatchManager : AutoSingletonMB<ABPatchManager>
{
    readonly ABPatchModel m_PatchModel = new();
    /// <summary>
    /// Separate from m_CTS, so that Cancel and disabling leave the background check of the bundles
    /// running. OnQuit ends it.
    /// </summary>
    readonly CancellationTokenSource m_Mending = new();
    /// <summary>
    /// Belongs to StepLoadGameData, which creates a new one for each load. Null before the first
    /// load and after Cancel.
    /// </summary>
    CancellationTokenSource? m_CTS;
    IDisposable? m_DisposableState;
    bool m_IsInit;

    public DownloadType DownloadType { get; set; }
    public long DownloadCountMax { get => m_PatchModel.DownloadCountMax.Value; set => m_PatchModel.DownloadCountMax.Value = value; }
    public long DownloadCount { get => m_PatchModel.DownloadCount.Value; set => m_PatchModel.DownloadCount.Value = value; }
    public long TotalDownLoadSize => m_PatchModel.TotalDownLoadSize.Value;
    public long NowDownLoadSize => m_PatchModel.NowDownLoadSize.Value;
    public float DownloadProgress => m_PatchModel.DownloadProgress.Value;
    public string FileDownLoadName => m_PatchModel.FileDownLoadName;
    public PatchState State => m_PatchModel.State.Value;
    public ABFactoryList? PatchListData => m_PatchModel.PatchListData;
    public ABFactoryVersionData? VersionData => m_PatchModel.VersionData;
    public string? ErrorMsg => m_PatchModel.ErrorMsg;

    /// <summary>
    /// Each call sets the download type, but the rest runs only once until Cancel clears m_IsInit.
    /// Without that guard, a second call would add another watcher of State.
    /// </summary>
    public void Init(DownloadType type)
    {
        DownloadType = type;
        if (m_IsInit) return;
        m_IsInit = true;
        m_PatchModel.Init();
        m_DisposableState = Watch(() => State, OnState);
    }

    void OnState(PatchState state)
    {
        Debug.Log($"[AB] Patch State : {state} {ErrorMsg}");
        if (state == PatchState.Error) Stop();
    }

    public void Reset() => m_PatchModel.Init();
    public void Stop() => m_PatchModel.Stop();

    public void Cancel()
    {
        m_IsInit = false;
        m_DisposableState?.Dispose();
        m_CTS?.Cancel();
        m_CTS = null;
        m_PatchModel.Cancel();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Cancel();
    }

    protected override void OnQuit()
    {
        base.OnQuit();
        Cancel();
        m_Mending.Cancel();
    }

    /// <summary>
    /// Does nothing once State has left None. A missing network shows a message without changing
    /// State, so the retry from there still passes this check.
    /// </summary>
    public void StepPatchStart()
    {
        if (State == PatchState.None) _ = NetStateResult(Device.Reachability);
    }

    public void StepPatchReStart() => After(0.1f, StepPatchStart, realTime: true);

    /// <summary>
    /// Takes one of three ways: a reachability of 0 shows a message whose callback starts over,
    /// maintenance opens the ServerCheck window, and otherwise the version check runs.
    /// </summary>
    public async Task NetStateResult(int reachability)
    {
        if (reachability == 0) PatchMsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(2002), StepPatchReStart);
        else if (await StepCheckPortalServer()) UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.ServerCheck, default);
        else await StepBuildVersionCheckAsync(false);
    }

    /// <summary>Starts the local server again if it doesn't answer. Its address may change.</summary>
    public static async Task WakeServer()
    {
        // Without a FindRealm function, no request is sent. The search runs on a pool thread, so
        // the caller's thread isn't blocked.
        if (LaunchSettings.FindRealm is { } find && (await Web.Get(LaunchSettings.Server + "portal")).Error != null) await Task.Run(find);
    }

    /// <summary>Whether the servers are under maintenance.</summary>
    public static async Task<bool> StepCheckPortalServer()
    {
        if (ABFactoryVersionData.LoadVersionJson() is not { } version)
        {
            PatchMsgBoxUI.Show("Version Check", "Not exists version data.", () => { });
            return false;
        }
        // A server type without a listed host counts as not under maintenance, like missing
        // version data above, so NetStateResult goes on to the version check.
        if (LaunchSettings.ServerListHosts.GetValueOrDefault(version.ServerType) is not { } host) return false;
        bool isAway = false;
        // Only the callback sets isAway, so a request that ends without calling it means no
        // maintenance.
        await NetworkManager.WebRequestURL(host, _ => isAway = true);
        return isAway;
    }

    public Task<PatchBuildState> StepBuildVersionCheckAsync(bool onlyVersionCheck) => m_PatchModel.BuildVersionCheckAsync(onlyVersionCheck);

    public async Task<bool> CheckBuildVersionBundleCheck() =>
        await m_PatchModel.TaskBuildVersionBundleCheckAsync() is PatchBuildState.BuildUpdate or PatchBuildState.AssetBundleUpdate;

    /// <summary>
    /// The steps below discard their tasks, so a caller can't await them and learns the outcome
    /// from State.
    /// </summary>
    public void StepDownloadBundleList() => _ = m_PatchModel.DownloadBundleAsync();
    public void StepDownloadPatchList() => _ = m_PatchModel.DownloadPatchListAsync(DownloadType);
    public void StepRevisionCheck() => _ = m_PatchModel.CheckRevisionAsync(DownloadType);
    public void StepValidatePatchData() => _ = m_PatchModel.ValidatePatchListAsync(DownloadType);
    public void StepDownloadPlatform() => _ = m_PatchModel.DownloadPlatformAsync();
    public void StepDownloadPatchData() => _ = m_PatchModel.DowloadPatchDataMutiAsync();
    public void StepReConnect() => _ = ReConnectAsync();
    public void GoToPatchURL() => m_PatchModel.GoToPatchURL();

    async Task ReConnectAsync()
    {
        await WakeServer();
        await StepBuildVersionCheckAsync(false);
    }

    /// <summary>
    /// The comparison is strict: with 100 bytes to download, 100 free bytes are enough and 99 lead
    /// to NeedFreeSpace.
    /// </summary>
    public void StepDownloadSizeCheck() => NativeManager.GetFreeSpace(free =>
    {
        if (free < TotalDownLoadSize) m_PatchModel.UpdateState(PatchState.NeedFreeSpace);
        else StepDownloadPatchData();
    });

    /// <summary>Opens the bundles. Those that can't be opened are deleted, so that the next start downloads them again.</summary>
    public void StepLoadAssetBundle() => _ = Guarded(async () =>
    {
        m_PatchModel.UpdateState(PatchState.LoadAssetBundle);
        // PatchListData must have been filled by StepDownloadPatchList before this step.
        List<string> broken = await ABFactoryLoadManager.LoadAllAssetBundleAsync(PatchListData!, DownloadType);
        // PathWithin returns null for a name outside the bundle folder, and such a name is
        // skipped, so nothing elsewhere is deleted.
        foreach (string name in broken)
            if (Device.PathWithin(BuildUtil.LOCAL_PATH, name) is { } path) File.Delete(path);
        // Guarded turns this into the Error state, with the first broken bundle as its text. The
        // background check and the Complete state are then left out.
        if (broken.Count > 0) throw new PatchException(broken[0]);
        // Not awaited, so that the game can go on while the bundles are checked.
        _ = MendBundles();
        m_PatchModel.UpdateState(PatchState.LoadAssetBundleComplete);
    });

    /// <summary>Checks the bundles in the background, since a bundle that can be opened may still contain damaged files.</summary>
    async Task MendBundles()
    {
        try
        {
            await m_PatchModel.MendAsync(DownloadType, m_Mending.Token);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or OperationCanceledException)
        {
            // Reading problems and cancellation are only logged and leave State alone, because the
            // bundles are already open and loading continues.
            Debug.LogWarning($"The bundles can't be looked through: {e.Message}");
        }
    }

    /// <summary>Loads texts, tables and root motion. The progress bar shows the number of loaded tables.</summary>
    public void StepLoadGameData() => _ = Guarded(async () =>
    {
        m_CTS = new();
        m_PatchModel.UpdateState(PatchState.LoadGameData);
        // The two watchers below copy the table counts into the download counters, and end with
        // this step because of their using declarations.
        MetaTable tables = MetaTable.Instance;
        using IDisposable count = Watch(() => tables.MetaLoadCount.Value, value => DownloadCount = value);
        using IDisposable total = Watch(() => tables.MetaLoadCountMax.Value, value => DownloadCountMax = value);
        Main.Instance?.setLanguage(LocalizeText.ms_Language);
        await tables.LoadAsync(m_CTS.Token);
        await Clock.Delay(0.001f, m_CTS.Token);
        FeatureServices.Get<IRootMotionLoader>().Load();
        m_PatchModel.UpdateState(PatchState.LoadGameDataComplete);
    });

    /// <summary>
    /// Runs a loading step whose task nobody awaits. Cancellation is swallowed and leaves State as
    /// the step last set it.
    /// </summary>
    async Task Guarded(Func<Task> step)
    {
        try
        {
            await step();
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception e)
        {
            // OnState sees this change and stops the model, provided that Init has set up the
            // watcher.
            m_PatchModel.UpdateState(PatchState.Error, PatchException.TextOf(e));
        }
    }
}
