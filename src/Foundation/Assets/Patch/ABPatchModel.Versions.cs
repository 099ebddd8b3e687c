/*
 * Asks the patch server for its build data and decides whether the program or its bundles are too
 * old. Both checks run their work inside Run, load the local version data first, then download the
 * server's JSON into m_BuildUpdateData and compare version codes. The bundle addresses are built
 * from VersionData and that shared field, so they are complete only after a check.
 */
using Ardo.Data;

namespace Ardo.Assets;

public sealed partial class ABPatchModel
{
    /// <summary>Address of the bundles. Not cached, since a restarted local server may have another port.</summary>
    string AssetbundleURL => m_OtherURL ?? UsualURL;

    /// <summary>
    /// VersionData must be loaded by now. Without build data the review folder is left out and the
    /// address ends with the platform folder.
    /// </summary>
    string UsualURL =>
        $"{VersionData!.AssetBundleURL()}{BuildUtil.GetPlatform()}/{(m_BuildUpdateData is { } build && VersionData.IsReview(build) ? "review/" : "")}";

    /// <summary>
    /// Built on UsualURL, so the patch data still comes from the usual server while m_OtherURL
    /// redirects the bundles.
    /// </summary>
    string PatchDataURL => $"{UsualURL}{PATCH_DATA_DIR}/";

    /// <summary>Reads the version data of this build, unless it has already been read.</summary>
    void LoadVersionData()
    {
        // A non-empty path marks the data as loaded. It is set after VersionData, so a failed read
        // is tried again by the next call.
        if (m_LocalPath != "") return;
        UpdateState(PatchState.LoadVersionInfo);
        VersionData ??= ABFactoryVersionData.LoadVersionJson() ?? throw new PatchException("VersionJson Error");
        Directory.CreateDirectory(m_LocalPath = BuildUtil.LOCAL_PATH);
    }

    /// <summary>Checks with the patch server whether there is a newer build.</summary>
    public async Task<PatchBuildState> BuildVersionCheckAsync(bool onlyVersionCheck)
    {
        Init();
        UpdateState(PatchState.BuildVersionCheck);
        // Run catches exceptions, so the caller gets this value when the download fails or is
        // cancelled.
        PatchBuildState found = PatchBuildState.Error;
        await Run(async cancel =>
        {
            found = await TaskBuildVersionCheckAsync(cancel);
            // With onlyVersionCheck the state skips the bundle list and goes straight to
            // LoadAssetBundleComplete.
            UpdateState(found == PatchBuildState.BuildUpdate ? PatchState.NeedBuildUpdate
                : onlyVersionCheck ? PatchState.LoadAssetBundleComplete : PatchState.NeedBundleList);
        });
        return found;
    }

    async Task<PatchBuildState> TaskBuildVersionCheckAsync(CancellationToken cancel)
    {
        m_OtherURL = null;
        LoadVersionData();
        await Clock.Delay(0.001f, cancel);
        m_BuildUpdateData = LoadPatchJson<ABPatchBuildUpdateData>(await TaskDownloadTextAsync(VersionData!.BuildVersionURL(), cancel))
            ?? throw new PatchException("VersionJson Error");
        // Equal versions count as current; only a lower local code leads to an update.
        if (BuildUtil.GetVersionCode(VersionData.GameVersion) >= BuildUtil.GetVersionCode(m_BuildUpdateData.BuildVersion)) return PatchBuildState.None;
        AskForUpdate(2);
        return PatchBuildState.BuildUpdate;
    }

    /// <summary>Checks whether the downloaded bundles are up to date. Called before the player enters a server.</summary>
    public async Task<PatchBuildState> TaskBuildVersionBundleCheckAsync()
    {
        PatchBuildState found = PatchBuildState.Error;
        await Run(async cancel =>
        {
            LoadVersionData();
            m_BuildUpdateData = LoadPatchJson<ABPatchBuildUpdateData>(await TaskDownloadTextAsync(VersionData!.BuildVersionURL(), cancel));
            ABPatchBuildUpdateData? local = LoadPatchJson<ABPatchBuildUpdateData>(await BuildUtil.ReadTextAsync(m_LocalPath + BUILD_VERSION, cancel));
            found = PatchBuildState.None;
            // Missing or unreadable data on either side counts as no update, whereas the build
            // check throws if the server's data is unreadable.
            if (m_BuildUpdateData == null || local == null
                || BuildUtil.GetVersionCode(local.BundleVersion) >= BuildUtil.GetVersionCode(m_BuildUpdateData.BundleVersion)) return;
            AskForUpdate(38);
            found = PatchBuildState.AssetBundleUpdate;
        });
        return found;
    }

    void AskForUpdate(int systemText) => PatchMsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(systemText), GoToPatchURL);

    /// <summary>Ends the game and opens the web page with the newer version.</summary>
    public void GoToPatchURL()
    {
        App.Quit();
        // PatchURL is empty as long as no build data has been read. The game then ends without
        // opening a page.
        if (PatchURL != "") Device.OpenPage(PatchURL);
    }

    async Task<byte[]> TaskWebRequestAsync(string url, CancellationToken cancel)
    {
        DownloadProgress.Value = 0;
        WebAnswer answer = await Web.Get(url, progress: part => DownloadProgress.Value = part, cancel: cancel);
        // Checked before the error, so that a cancelled request opens no message box.
        cancel.ThrowIfCancellationRequested();
        if (answer.Error is not { } error) return answer.Bytes ?? [];
        PatchMsgBoxUI.Show("Version Check", $"[test] Get web data failed : {url}, {error}", () => { }, advice: LocalizeText.SystemTranslation(25));
        throw new PatchException(error);
    }

    async Task<string> TaskDownloadTextAsync(string url, CancellationToken cancel) =>
        System.Text.Encoding.UTF8.GetString(await TaskWebRequestAsync(url, cancel));

    /// <summary>
    /// Blank and malformed text both give null, which leaves it to the caller whether that is an
    /// error.
    /// </summary>
    static T? LoadPatchJson<T>(string? json) where T : class
    {
        try
        {
            return string.IsNullOrWhiteSpace(json) ? null : Json.Read<T>(json);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }
}
