/*
 * Drives the fade window through messages on a simulated clock and checks three things: how dark
 * the screen is, whether the back key works, and whether the window closes itself. Each test runs
 * on the host's user interface, sends SystemFadeStart, lets time pass with Pass, and then reads
 * the state. The window is registered once in the constructor and kept in m_fade, so its alpha can
 * still be read after it has closed.
 */
using static Ardo.Ui.FadeScreenUI;

namespace Ardo.Ui;

/// <summary>The window that fades the screen to black and back.</summary>
public sealed class FadeTests : GameHost
{
    readonly FadeScreenUI m_fade;

    public FadeTests()
    {
        // The window must be registered before it can be fetched on the next line, and it starts
        // closed so that the fade message itself has to open it.
        Ui.DontDestoryRegister(eUI_TYPE.FadeScreen, bOpen: false);
        m_fade = (FadeScreenUI)Ui.GetReister(eUI_TYPE.FadeScreen)!;
    }

    static UIManager Ui => UIManager.Instance!;

    [Fact]
    public void TheBackKeyRestsFromTheFadeToBlackUntilTheScreenIsClearAgain()
    {
        MessageSender.Instance.SystemFadeStart(eState.FadeIn, 1, null);
        Pass(0.4f);
        Assert.InRange(m_fade.Fade.Alpha, 0.45f, 0.6f);
        Pass(0.5f);
        // After 0.9 in total the alpha must be exactly 1, and the back key stays blocked although
        // the fade has ended, because the screen is still black.
        Assert.Equal((1, false), (m_fade.Fade.Alpha, Ui.canPossibleBackButton()));
        MessageSender.Instance.SystemFadeStart(eState.FadeOut, 1, null);
        Pass(0.9f);
        Assert.Equal((0, true, false), (m_fade.Fade.Alpha, Ui.canPossibleBackButton(), Ui.IsOpenUI(eUI_TYPE.FadeScreen)));
    }

    [Theory]
    [InlineData(eState.FadeIn)]
    [InlineData(eState.FadeOut)]
    [InlineData(eState.FadeInOut)]
    public void AFadeThatTheEndOfAnotherBeginsRunsToItsOwnEnd(eState first)
    {
        bool ended = false;
        // The second fade starts inside the end callback of the first, so the clean-up of the
        // first must not close the window or drop the callback of the second.
        MessageSender.Instance.SystemFadeStart(first, 1, () => MessageSender.Instance.SystemFadeStart(eState.FadeInOut, 1, () => ended = true));
        Pass(3.5f);
        Assert.True(ended && Ui.canPossibleBackButton() && !Ui.IsOpenUI(eUI_TYPE.FadeScreen));
    }

    [Fact]
    public void AFadeFreesOnlyWhatItHeldBackItself()
    {
        Node run = new("run");
        // The block belongs to a widget on the node "run", so destroying that node lifts it. The
        // finished fade must leave it in place.
        World.InputManager.Instance!.BlockInput(true, run.Add<Widget>());
        MessageSender.Instance.SystemFadeStart(eState.FadeOut, 1, null);
        Pass(1);
        Assert.Equal((true, false), (World.InputManager.Instance.bInputBlock, Ui.canPossibleBackButton()));
        run.Destroy();
        Pass(0.1f);
        Assert.Equal((false, true), (World.InputManager.Instance.bInputBlock, Ui.canPossibleBackButton()));
    }
}
