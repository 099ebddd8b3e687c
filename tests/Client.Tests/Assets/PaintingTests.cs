/*
 * Holds back the signal that the patch window waits for and checks that only the mini game is
 * offered meanwhile and that no patch has begun. Once the signal comes, the patch must start
 * without a click.
 */
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>The very first start: the window stands before there is a world, and before the servers can run.</summary>
public sealed class PaintingTests() : GameHost(patched: true)
{
    [Fact]
    public void WhoeverWaitsForTheWorldMayPlayAndThenGoesOn()
    {
        TaskCompletionSource<bool> found = new();
        Settings.Found = found.Task;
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
        }
        finally
        {
            // Found is static, so a finished task is put back even after a failure; otherwise
            // later tests would wait, too.
            Settings.Found = Task.FromResult(true);
        }
    }
}
