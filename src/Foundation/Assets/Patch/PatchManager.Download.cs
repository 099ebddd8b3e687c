/*
 * Brings the local asset bundles to the version in CurrentBundleVersion. DownloadPatchList fetches
 * and registers the file list and the manifest. CheckDownloadList compares the list with the
 * stored version and collects outdated files in m_DownloadList, which DownloadPatch then fetches
 * one after another before it loads the bundles, so the three depend on this order. Failed
 * downloads end a step with a PatchException, and cancelling m_end ends it with a cancellation
 * exception.
 */
using System.Text;
using Ardo.Data;

namespace Ardo.Assets;

// Determines which files to download, and downloads and checks them.
public sealed partial class PatchManager
{
    /// <summary>
    /// MAX_ERROR_COUNT limits the attempts for one file whose content fails the check; an error of
    /// the web request itself isn't retried.
    /// </summary>
    const int MAX_ERROR_COUNT = 5, MAX_DOTS = 29;

    readonly List<AssetInfo> m_DownloadList = [];

    static AssetBundleManager Registry => AssetBundleManager.Instance ?? throw new PatchException("AssetBundleManager is null");

    static string PatchURL => $"{ABFactoryVersionData.LoadVersionJson()?.AssetBundleURL()}{BuildUtil.GetPlatform()}/";

    async Task DownloadPatchList()
    {
        string folder = BuildUtil.LOCAL_PATH, address = $"{PatchURL}{ABPatchModel.PATCH_DATA_DIR}/{CurrentBundleVersion.BundleVersion}/";
        string list = Encoding.UTF8.GetString(await Download(address + BuildUtil.JSON_NAME));
        Notice(10);
        Registry.InitializePatchListByJsonBuffer(folder, list);
        byte[] manifest = await Download(address + BuildUtil.PLATFORM_NAME);
        // The manifest is initialized by its name, so it has to be written first; if writing
        // fails, the second call is skipped and the step ends.
        if (!await BuildUtil.WriteBinaryAsync(folder + BuildUtil.PLATFORM_NAME, manifest) || !Registry.InitializeManifest(BuildUtil.PLATFORM_NAME))
            throw new PatchException(LocalizeText.SystemTranslation(8));
    }

    async Task<byte[]> Download(string url)
    {
        Messages.PatchProgressStart(true);
        Notice(9);
        WebAnswer answer = await Web.Get(url, progress: Messages.PatchProgressUpdate, cancel: m_end.Token);
        // Comes before the look at the answer, so that a cancelled request ends as cancelled and
        // not with an error message.
        m_end.Token.ThrowIfCancellationRequested();
        Messages.PatchProgressEnd();
        return answer.Error is { } error ? throw new PatchException(error) : answer.Bytes ?? [];
    }

    /// <summary>Determines what has to be downloaded and asks the player; returns false if everything is up to date.</summary>
    async Task<bool> CheckDownloadList()
    {
        AssetbundleInfo list = Registry.GetAssetbundleInfo();
        long version = AssetBundleManager.LoadVersion();
        Notice(11);
        await Clock.Delay(PAUSE, m_end.Token);
        if (version != list.m_ResourceVersion) FindOutdated(list, version);
        Notice(14);
        Messages.PatchProgressEnd();
        await Clock.Delay(PAUSE, m_end.Token);
        // The version decides, not the list: if the versions differ, the result is true even when
        // no file had to be listed and the size shown is 0.
        if (version == list.m_ResourceVersion) return false;
        await MsgBoxHandler(LocalizeText.SystemTranslation(4), LocalizeText.SystemTranslation(6, Megabytes(m_DownloadList.Sum(info => info.m_FileSize))));
        return true;
    }

    void FindOutdated(AssetbundleInfo list, long version)
    {
        m_DownloadList.Clear();
        float progress = 0;
        int dots = 1;
        foreach (AssetInfo info in list.m_BundleList)
        {
            // With stored version 5, a file of version 5 is skipped without a look at the disk,
            // and one of version 6 is listed only if its local copy fails the check. Files that an
            // interrupted patch had finished are thus not fetched again.
            if (info.m_ResVersion > version && !AssetBundleManager.CheckFile(BuildUtil.LOCAL_PATH + info.m_FileName, info))
            {
                m_DownloadList.Add(info);
                dots = 1;
            }
            else
            {
                Notice(13, m_DownloadList.Count, new string('.', dots));
                // Runs from 1 to 29 and then restarts, since 29 % 29 + 1 = 1.
                dots = (dots % MAX_DOTS) + 1;
            }
            Messages.PatchProgressUpdate(progress += 100f / list.m_BundleList.Count);
        }
    }

    async Task DownloadPatch()
    {
        Messages.PatchProgressStart(true);
        Notice(15);
        float progress = 0;
        foreach (AssetInfo info in m_DownloadList)
        {
            if (!AssetBundleManager.CheckFile(BuildUtil.LOCAL_PATH + info.m_FileName, info)) await Download(info);
            Messages.PatchProgressUpdate(progress += 100f / m_DownloadList.Count);
        }
        Notice(17);
        Messages.PatchProgressEnd();
        await Clock.Delay(PAUSE, m_end.Token);
        Registry.LoadAllAssetBundle();
    }

    /// <summary>Downloads a file to a ".part" file first, so that a file with the bundle's name is always complete.</summary>
    async Task Download(AssetInfo info)
    {
        string path = BuildUtil.LOCAL_PATH + info.m_FileName, draft = path + ".part";
        for (int attempt = 0; attempt < MAX_ERROR_COUNT; attempt++)
        {
            WebAnswer answer = await Web.Get($"{PatchURL}{ABPatchModel.PATCH_OUTPUT_DIR}/{info.m_FileVersion}/{info.m_FileName}", draft, cancel: m_end.Token);
            m_end.Token.ThrowIfCancellationRequested();
            if (answer.Error is { } error) throw new PatchException(error);
            if (!AssetBundleManager.CheckFile(draft, info)) continue;
            File.Move(draft, path, overwrite: true);
            return;
        }
        // Reached only after five drafts have failed the check; the file with the bundle's own
        // name is still untouched.
        File.Delete(draft);
        throw new PatchException(LocalizeText.SystemTranslation(8));
    }
}
