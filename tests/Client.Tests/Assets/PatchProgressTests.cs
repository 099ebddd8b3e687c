using Ardo.Assets;
using Ardo.Ui;

namespace Ardo;

/// <summary>The progress bar of the patch window on the first start, which also generates the content.</summary>
public sealed class PatchProgressTests : GameHost, IDisposable
{
    readonly PatchServer m_server = new();

    void IDisposable.Dispose()
    {
        LaunchSettings.Server = "";
        m_server.Dispose();
        Dispose();
    }

    [Fact]
    public void ItsBarNeverBeginsAgain()
    {
        LaunchSettings.Server = m_server.Address;
        foreach (string name in (string[])["bundle/a.ardo", "bundle/b.ardo", "bundle/c.ardo"]) m_server.Add(name);
        UIManager.Instance!.Open<PatchDownloadUI, UIEmptyParam>(eUI_TYPE.PatchDownload, default);
        ABPatchView view = ((PatchDownloadUI)UIManager.Instance.GetUI(eUI_TYPE.PatchDownload)!).m_PatchView;
        view.ShowPainting(1);
        Bar bar = view.m_ProgressBar!;
        List<float> shown = [0];
        Until(() =>
        {
            if (bar.Node.Live() is not null && bar.Value != shown[^1]) shown.Add(bar.Value);
            return ABPatchManager.Instance.State is PatchState.LoadGameData or PatchState.LoadGameDataComplete or PatchState.Error;
        }, live: true);
        Assert.Equal((PatchState.LoadGameData, null), (ABPatchManager.Instance.State, ABPatchManager.Instance.ErrorMsg));
        // The tables are loaded last, with a count of their own. The progress bar must not go back for them.
        (ABPatchManager.Instance.DownloadCountMax, ABPatchManager.Instance.DownloadCount) = (100, 6);
        Step();
        shown.Add(bar.Value);
        Assert.Equal(shown.Order(), shown);
        Assert.InRange(shown[^1], 0.9f, 1);
    }
}
