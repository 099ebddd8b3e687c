/*
 * Opens two windows that download bundles on their own, one after the other, and waits for the
 * callback that each invokes when it has finished. The only bundle is moved from PreData to Data,
 * so that it belongs to the later download and not to the one before the start.
 */
using Ardo.Assets;
using Ardo.Ui;

namespace Ardo;

/// <summary>Windows that download files while the game runs already.</summary>
public sealed class LaterDownloadTests() : GameHost(patched: true), IDisposable
{
    readonly PatchServer m_server = new();

    void IDisposable.Dispose()
    {
        LaunchSettings.Server = "";
        m_server.Dispose();
        Dispose();
    }

    [Fact]
    public void WhatIsLeftForLaterCanBeFetchedOnALoadingScreenOrBesideAFilm()
    {
        LaunchSettings.Server = m_server.Address;
        m_server.Add("bundle/a.ardo");
        (m_server.List.Data, m_server.List.PreData) = (m_server.List.PreData, []);
        UIManager ui = UIManager.Instance!;
        int done = 0;
        ui.Open<LoadingDownloadUI, LoadingDownloadUI.LoadingDownloadUIParam>(eUI_TYPE.LoadingDownload, new(DownloadType.PATCH_DOWNLOAD, () => done++));
        Until(() => done == 1, live: true);
        // Both windows use the same manager, so it must forget the first run before the second
        // begins.
        ABPatchManager.Instance.Reset();
        ui.Open<PatchUI, PatchUI.PatchUIParam>(eUI_TYPE.Patch, new("film", () => done++));
        Assert.NotNull(ui.Get<PatchUI>(eUI_TYPE.Patch)!.m_PatchMovie.m_Texture);
        Until(() => done == 2, live: true);
        Assert.False(ui.IsOpenUI(eUI_TYPE.LoadingDownload) || ui.IsOpenUI(eUI_TYPE.Patch));
    }
}
