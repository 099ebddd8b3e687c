/*
 * Turns the states of ABPatchManager into notices, questions, progress values and calls of the
 * next step. Init stores the callbacks and watches the manager; after StepPatchStart, each state
 * change passes through OnState, which sets the notice and then lets HandleState act. Changes of
 * counts and sizes, and a timer that measures the speed, update the bar and labels in between.
 * m_Done is shared by these paths: it is 0 on a usual start, and otherwise the part of the bar
 * that earlier work has already filled.
 */
using System.Globalization;
using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>Shows the progress of the patch process and controls it: each state leads to a message, a question or the next step.</summary>
public sealed class ABPatchView : Component
{
    /// <summary>
    /// Text numbers for LocalizeText: the title for downloads, the title while content is
    /// generated, the count of opened bundles, and the question after a failed download.
    /// </summary>
    const int DOWNLOAD = 37, PAINTING = 3025, OPENING = 19, DAMAGED = 3024;

    /// <summary>Progress bar values on the first start, after the content has been generated and after the bundles have been downloaded.</summary>
    const float PAINTED = 0.8f, RECEIVED = 0.9f;

    /// <summary>
    /// A state without an entry clears the notice.
    /// </summary>
    static readonly Dictionary<PatchState, int> s_Notices = new()
    {
        [PatchState.None] = 9,
        [PatchState.DownloadPatchList] = 11,
        [PatchState.DownloadPatchListComplete] = 10,
        [PatchState.RevisionCheck] = 36,
        [PatchState.DownloadBackgroundVersioningCheckSum] = 36,
        [PatchState.DownloadBackgroundCheckSum] = 36,
        [PatchState.NeedPatch] = 14,
        [PatchState.DownloadPatchVersioning] = 24,
        [PatchState.DownloadPatchDataComplete] = 17,
        [PatchState.LoadAssetBundle] = 22,
        [PatchState.LoadGameData] = 22,
        [PatchState.LoadGameDataComplete] = 21,
    };

    /// <summary>
    /// These parts may be null: each use checks for it, so a screen can leave out those it doesn't
    /// show.
    /// </summary>
    public Node? m_PopupMini, m_Popup;
    public Label? m_LabelDownloadInfo, m_LabelProgress, m_LabelNotice, m_LabelReceived, m_DebugLabel, m_LabelTitle;
    public Bar? m_ProgressBar;
    public Button? m_DebugButton;

    /// <summary>
    /// Set by Init, and each may be null. Without m_ActionLoadGameData the view has the manager
    /// load the game data.
    /// </summary>
    Action? m_ActionComplete, m_ActionCancel, m_ActionLoadGameData, m_ActionNeedPatch;

    /// <summary>Progress bar value from which the next step continues on the first start. Otherwise each step begins at 0.</summary>
    float m_Done;

    /// <summary>The highest progress of generating the content that has been shown, 0 to 1.</summary>
    float m_Painted;

    /// <summary>
    /// Time and size at the last measurement, from which MeasureSpeed computes the bytes per
    /// second.
    /// </summary>
    double m_PrevTime;
    long m_PrevDownloadSize, m_DownloadSpeed;

    static ABPatchManager m_PatchManager => ABPatchManager.Instance;

    /// <summary>
    /// Has to run before StepPatchStart, since the states that follow are handled only by the
    /// watches registered here.
    /// </summary>
    public void Init(DownloadType type, Action? completeDownload, Action? cancelDownload, Action? loadGameData, Action? needPatch)
    {
        HideProgress();
        (m_ActionComplete, m_ActionCancel, m_ActionLoadGameData, m_ActionNeedPatch) = (completeDownload, cancelDownload, loadGameData, needPatch);
        m_DebugLabel?.Node.Active = false;
        m_DebugButton?.Clicked.Add(OnClickDebugButton);
        m_DebugButton?.Active = Main.IsDevelopment; // Inactive for players, who could reach the invisible button with the Tab key.
        m_ProgressBar?.Value = 0;
        m_LabelProgress?.Text = "";
        m_LabelNotice?.Text = "";
        m_LabelTitle?.Text = LaunchSettings.IsServerHere ? "" : LocalizeText.SystemTranslation(DOWNLOAD);
        m_LabelDownloadInfo?.Text = LocalizeText.SystemTranslation(36);
        // The manager gets its download type before the watches below begin to read its values.
        m_PatchManager.Init(type);
        Watch(() => m_PatchManager.State, OnState);
        Watch(() => (m_PatchManager.DownloadCount, m_PatchManager.DownloadCountMax), _ => UpdateCount());
        Watch(() => (m_PatchManager.NowDownLoadSize, m_PatchManager.TotalDownLoadSize), _ => UpdateDownloadSize());
        m_PrevTime = Clock.RealTime;
        Every(0.1f, MeasureSpeed, realTime: true);
    }

    /// <summary>
    /// The notice is set first because HandleState may replace it: ShowPart writes a text for the
    /// percentage, and starting a step can lead to the next state.
    /// </summary>
    void OnState(PatchState state)
    {
        SetDebugLabel("");
        SetStateNotice(state);
        HandleState(state);
    }

    void HideProgress()
    {
        m_PopupMini?.Active = false;
        m_Popup?.Active = false;
        m_ProgressBar?.Node.Active = false;
    }

    void ShowProgress()
    {
        m_PopupMini?.Active = false;
        m_Popup?.Active = true;
        m_ProgressBar?.Node.Active = true;
    }

    public void StepPatchStart()
    {
        m_PopupMini?.Active = false;
        m_PatchManager.StepPatchStart();
    }

    /// <summary>Shows the progress of generating the game's content on the first start, 0 to 1.</summary>
    public void ShowPainting(float part)
    {
        // Setting m_Done makes the later steps continue at 0.8 instead of 0. For example, a part
        // of 0.5 is shown as 0.5 * 0.8 = 0.4, which is 40.00%.
        ShowProgress();
        m_LabelTitle?.Text = LocalizeText.SystemTranslation(PAINTING);
        m_Done = PAINTED;
        // If another instance of the game continues generating the content, the progress starts at 0 again. The bar never moves back.
        m_Painted = Math.Max(m_Painted, part);
        ShowPart(m_Painted * PAINTED);
    }

    /// <summary>
    /// Doesn't invoke the cancel callback, so the caller has to close its own screen, as
    /// LoadingDownloadUI does.
    /// </summary>
    public void StepPatchStop()
    {
        HideProgress();
        m_PatchManager.Cancel();
    }

    void SetStateNotice(PatchState state)
    {
        m_LabelNotice?.Text = s_Notices.TryGetValue(state, out int text) ? LocalizeText.SystemTranslation(text) : "";
        // Only the error state goes on to a message box. Its OK button reconnects, while declining
        // ends the game through OnEnd.
        if (state != PatchState.Error) return;
        string error = m_PatchManager.ErrorMsg ?? "";
        // If the host name can't be resolved, the player reads a translated text instead of the
        // raw error, and the separate advice is left out.
        bool isAway = error.Contains("cannot resolve destination host", StringComparison.OrdinalIgnoreCase);
        ShowMsgBox(LocalizeText.SystemTranslation(7), isAway ? LocalizeText.SystemTranslation(25) : error, m_PatchManager.StepReConnect,
            isAway ? "" : LocalizeText.SystemTranslation(8));
    }

    /// <summary>
    /// The states whose names begin with Need wait for this method: it starts the matching step or
    /// asks the player first. A state that isn't listed changes only the notice and the debug text.
    /// </summary>
    void HandleState(PatchState state)
    {
        switch (state)
        {
            case PatchState.NeedBuildUpdate: Ask(2, m_PatchManager.GoToPatchURL); break;
            case PatchState.NeedBundleList: m_PatchManager.StepDownloadBundleList(); break;
            case PatchState.NeedDownloadPatchList: m_PatchManager.StepDownloadPatchList(); break;
            case PatchState.DownloadPatchListComplete: m_PatchManager.StepRevisionCheck(); break;
            case PatchState.NeedPlatformInfo: m_PatchManager.StepDownloadPlatform(); break;
            case PatchState.NeedPatch: AskForPatch(); break;
            case PatchState.NoChanged: LoadAssetBundle(); break;
            case PatchState.DownloadPatchDataComplete:
                // Above 0 only after ShowPainting. The bar then moves to 0.9 even if fewer bytes
                // were counted, and loading the game data fills the rest.
                if (m_Done > 0) ShowPart(m_Done = RECEIVED);
                LoadAssetBundle();
                break;
            case PatchState.DownloadBackgroundVersioningCheckSum:
                m_ActionNeedPatch?.Invoke();
                ShowProgress();
                break;
            case PatchState.DownloadPatchDataFail:
                m_ActionNeedPatch?.Invoke();
                // Accepting runs the revision check again, which builds a new list of bundles to
                // download. Declining ends the game.
                Ask(DAMAGED, m_PatchManager.StepRevisionCheck);
                break;
            case PatchState.DownloadPatchData or PatchState.DownloadBackgroundCheckSum or PatchState.LoadAssetBundle or PatchState.LoadGameData:
                ShowProgress();
                break;
            case PatchState.LoadAssetBundleComplete: OnBundlesLoaded(); break;
            case PatchState.LoadGameDataComplete:
                ShowProgress();
                // The manager is reset before the callback, which may close this screen or start
                // something new.
                m_PatchManager.Reset();
                m_ActionComplete?.Invoke();
                break;
            case PatchState.NeedFreeSpace: Ask(23, m_PatchManager.StepReConnect); break;
        }
    }

    /// <summary>
    /// The callback runs before the question, so the caller learns of the patch even if the player
    /// then declines.
    /// </summary>
    void AskForPatch()
    {
        m_ActionNeedPatch?.Invoke();
        m_PopupMini?.Active = false;
        m_LabelTitle?.Text = LocalizeText.SystemTranslation(DOWNLOAD);
        if (LaunchSettings.IsServerHere) OnStartDownload(); // Downloading from a local server costs nothing, so the player isn't asked.
        else
            PatchMsgBoxUI.Show(LocalizeText.SystemTranslation(4), $"{GetDownloadMegaString(m_PatchManager.TotalDownLoadSize)} MB", OnAcceptDownload, OnEnd,
                isDownload: true);
    }

    /// <summary>Starts the download, and opens a mini game for the time until it is complete.</summary>
    void OnAcceptDownload()
    {
        UIManager.Instance?.Open(eUI_TYPE.PatchMinigame);
        OnStartDownload();
    }

    /// <summary>
    /// Reached directly with a local server, and otherwise after the player has accepted.
    /// </summary>
    public void OnStartDownload()
    {
        ShowProgress();
        m_PatchManager.StepDownloadSizeCheck();
    }

    /// <summary>
    /// Shared by the paths with and without a download, so the event is also sent when nothing had
    /// changed. The label for received bytes is hidden here, and UpdateDownloadSize shows it again
    /// when a size changes.
    /// </summary>
    void LoadAssetBundle()
    {
        m_PopupMini?.Active = false;
        m_LabelReceived?.Text = "";
        m_LabelReceived?.Node.Active = false;
        m_PatchManager.StepLoadAssetBundle();
        ServiceManager.SendEvent("01_Completed download additional patch");
    }

    /// <summary>
    /// A PATCH_DOWNLOAD is complete at this point and loads no game data. For other types the
    /// caller's loader takes precedence over the manager's. A mere version check also arrives here,
    /// without having opened bundles.
    /// </summary>
    void OnBundlesLoaded()
    {
        ShowProgress();
        if (m_PatchManager.DownloadType == DownloadType.PATCH_DOWNLOAD) m_ActionComplete?.Invoke();
        else if (m_ActionLoadGameData != null) m_ActionLoadGameData();
        else m_PatchManager.StepLoadGameData();
    }

    void Ask(int text, Action onOK) => ShowMsgBox(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(text), onOK);

    /// <summary>
    /// Declining leads to OnEnd, so each question asked through this method ends the game unless it
    /// is accepted.
    /// </summary>
    void ShowMsgBox(string title, string msg, Action onOK, string advice = "") => PatchMsgBoxUI.Show(title, msg, onOK, OnEnd, advice: advice);

    /// <summary>Ends the game after the player has declined a question, such as whether to download.</summary>
    void OnEnd()
    {
        m_ActionCancel?.Invoke();
        App.Quit();
    }

    void MeasureSpeed()
    {
        double seconds = Clock.RealTime - m_PrevTime;
        // Updated before the state is tested, so that idle time doesn't count towards the first
        // measurement of a download.
        m_PrevTime = Clock.RealTime;
        if (m_PatchManager.State is not (PatchState.DownloadPatchData or PatchState.DownloadBackgroundCheckSum) || seconds <= 0) return;
        // For example, 204,800 more bytes after 0.1 seconds give 2,048,000 bytes per second, shown
        // as 1.95MB/s. The test above keeps the divisor positive.
        m_DownloadSpeed = (long)((m_PatchManager.NowDownLoadSize - m_PrevDownloadSize) / seconds);
        m_PrevDownloadSize = m_PatchManager.NowDownLoadSize;
        DownloadPatchingLabel();
    }

    void UpdateCount()
    {
        // Prevents a division by zero below while no total is known.
        if (m_PatchManager.DownloadCountMax < 1) return;
        if (m_PatchManager.State == PatchState.LoadAssetBundle)
            m_LabelNotice?.Text = LocalizeText.SystemTranslation(OPENING, m_PatchManager.DownloadCount, m_PatchManager.DownloadCountMax);
        if (m_PatchManager.State != PatchState.LoadGameData) return;
        // The cast avoids an integer division, which would give 0 until the end. With m_Done at
        // 0.9, 5 of 10 steps give 0.95; with m_Done at 0 they give 0.5.
        float part = SpaceMath.Lerp(m_Done, 1, (float)m_PatchManager.DownloadCount / m_PatchManager.DownloadCountMax);
        // Set here rather than through ShowPart, which would replace the loading notice with a
        // text for the percentage.
        m_ProgressBar?.Value = part;
        m_LabelProgress?.Text = Percent(part * 100);
        m_LabelNotice?.Text = LocalizeText.SystemTranslation(22);
        SetDebugLabel($"{m_PatchManager.DownloadCount}/{m_PatchManager.DownloadCountMax} {GetDownloadSpeed(m_DownloadSpeed)}");
    }

    void UpdateDownloadSize()
    {
        m_LabelReceived?.Node.Active = true;
        // Only in this state are the sizes written as megabytes. During RevisionCheck they hold
        // the number of list entries, not bytes.
        if (m_PatchManager.State == PatchState.DownloadPatchData)
            m_LabelReceived?.Text = $"{GetDownloadMegaString(m_PatchManager.NowDownLoadSize)}/{GetDownloadMegaString(m_PatchManager.TotalDownLoadSize)} MB";
        if (m_PatchManager.State is PatchState.DownloadPatchData or PatchState.RevisionCheck
            or PatchState.DownloadBackgroundVersioningCheckSum or PatchState.DownloadBackgroundCheckSum) DownloadPatchingLabel();
    }

    void DownloadPatchingLabel()
    {
        long total = m_PatchManager.TotalDownLoadSize;
        if (total < 1)
        {
            // On the first start the bar keeps what the generated content has filled; otherwise it
            // is emptied. Returning here also avoids a division by zero.
            if (m_Done > 0) return;
            m_ProgressBar?.Value = 0;
            m_LabelProgress?.Text = "";
            return;
        }
        // After ShowPainting the download fills only the range from 0.8 to 0.9, so half of the
        // bytes give 0.85. On a usual start it fills the whole bar.
        ShowPart(SpaceMath.Lerp(m_Done, m_Done > 0 ? RECEIVED : 1, (float)m_PatchManager.NowDownLoadSize / total));
        SetDebugLabel(
            $"{m_PatchManager.DownloadCount}/{m_PatchManager.DownloadCountMax} {GetDownloadSpeed(m_DownloadSpeed)} - {m_PatchManager.FileDownLoadName}");
    }

    /// <summary>
    /// The integer division rounds down to full tens: 37% uses text 1030 and 100% uses text 1100.
    /// Below 10% the lower limit applies, so 5% uses text 1010.
    /// </summary>
    void ShowPart(float part)
    {
        m_ProgressBar?.Value = part;
        float percent = MathF.Min(part * 100, 100);
        m_LabelProgress?.Text = Percent(percent);
        // Each ten percent of the progress has a text of its own.
        m_LabelNotice?.Text = LocalizeText.SystemTranslation(1000 + Math.Max((int)percent / 10 * 10, 10));
    }

    /// <summary>
    /// The invariant culture keeps the decimal point the same in every language, as in 42.50%.
    /// </summary>
    static string Percent(float percent) => percent.ToString("F2", CultureInfo.InvariantCulture) + "%";

    /// <summary>
    /// Converts bytes to units of 1024 * 1024 with two decimals and grouped thousands: 1,572,864
    /// bytes become 1.50.
    /// </summary>
    public static string GetDownloadMegaString(long size) => (size * (1 / 1024f) * (1 / 1024f)).ToString("#,##0.00", CultureInfo.InvariantCulture);

    public static string GetDownloadSpeed(long bytesPerSecond)
    {
        float kilo = bytesPerSecond * (1 / 1024f);
        // Values below 1024 stay in bytes, and larger ones go straight to megabytes: 512 gives
        // 512B/s and 524,288 gives 0.50MB/s.
        return (int)kilo < 1 ? $"{bytesPerSecond}B/s" : (kilo * (1 / 1024f)).ToString("F2", CultureInfo.InvariantCulture) + "MB/s";
    }

    void OnClickDebugButton()
    {
        // The right side is evaluated only if the label exists. Outside development the result is
        // false, so a click can only hide the label.
        m_DebugLabel?.Node.Active = !m_DebugLabel.Node.Active && Main.IsDevelopment;
        SetDebugLabel("");
    }

    void SetDebugLabel(string str)
    {
        // A hidden label is skipped, so the text isn't built on each progress change.
        // OnClickDebugButton therefore fills it right after showing it.
        if (m_DebugLabel is not { Node.ActiveInTree: true } label) return;
        string text = $"{m_PatchManager.State}\n";
        // The list and the version data are null until their steps have run, and their lines are
        // left out until then.
        if (m_PatchManager.PatchListData is { } list) text += $"| SVN : {list.RevisionSVN}| VersionStamp : {list.VersionStamp}\n";
        if (m_PatchManager.VersionData is { } version)
            text += $"| URL :{version.AssetBundleURL()}\n| BuildStamp : {version.BuildTimeStamp}| GroupType : {version.PatchGroup}\n";
        label.Text = text + str;
    }
}
