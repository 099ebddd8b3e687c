using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>The very first start: the window is open while the content is still being built, and before the servers can run.</summary>
public sealed class ContentBuildWaitTests() : GameHost(patched: true)
{
    [Fact]
    public void WhoeverWaitsForTheWorldMayPlayAndThenGoesOn()
    {
        TaskCompletionSource<bool> found = new();
        LaunchSettings.Found = found.Task;
        try
        {
            UIManager.Instance!.Open<PatchDownloadUI, UIEmptyParam>(eUI_TYPE.PatchDownload, default);
            Pass(1);
            var window = (PatchDownloadUI)UIManager.Instance.GetUI(eUI_TYPE.PatchDownload)!;
            Assert.True(window.m_BtnMinigame!.Active);
            Assert.False(window.m_NextButton.Active);
            Assert.Equal(PatchState.None, ABPatchManager.Instance.State);

            found.SetResult(true);
            Until(() => ABPatchManager.Instance.State != PatchState.None, live: true);
            Assert.True(window.m_NextButton.Active);
            // The progress bar continues where it was at the end of the content build.
            for (int i = 0; i < 20; i++, Pass(0.1f)) Assert.InRange(window.m_PatchView.m_ProgressBar!.Value, 0.8f, 1);
        }
        finally
        {
            LaunchSettings.Found = Task.FromResult(true);
        }
    }
}
