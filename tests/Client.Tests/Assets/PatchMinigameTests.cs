/*
 * Plays the mini game by passing game time in small steps and pressing holes directly. The best
 * score is deleted first, so that the first duck sets a new one, and it must survive the bomb that
 * ends the game.
 */
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>The mini game that players can play while files are being downloaded.</summary>
public sealed class PatchMinigameTests() : GameHost(patched: true)
{
    PatchMinigameUI Window => (PatchMinigameUI)UIManager.Instance!.GetUI(eUI_TYPE.PatchMinigame)!;

    [Fact]
    public void DucksScoreAndWhatIsNoneEndsTheGame()
    {
        Preferences.Delete("PM_SCORE");
        UIManager.Instance!.Open(eUI_TYPE.PatchMinigame);
        Pass(0.5f);
        Window.m_btnStart.Clicked.Invoke();
        Pass(1);
        // One second after the click the game has not begun yet; Catch waits through the remaining
        // lead time.
        Assert.False(Window.IsRunning);

        Catch("minigame_duck");
        Pass(0.1f);
        Assert.True(Window.m_lblTotalScore.Node.LocalScale.X > 1, "a new best score pops");
        int score = Preferences.GetInt("PM_SCORE");
        Assert.True(score > 0);
        Catch("minigame_bomb");
        Assert.True(Window.IsRunning, "what is hit before the bomb goes off still counts");
        Pass(0.5f);
        Assert.False(Window.IsRunning);
        Pass(1);
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.PatchMinigameMsgBox));
        Assert.Equal(score, Preferences.GetInt("PM_SCORE"));
    }

    void Catch(string face)
    {
        PatchMinigameObject? hole = null;
        // Looks every 0.1 seconds for a hole that shows the face and can be hit, and fails after
        // about 63 seconds of game time.
        for (float passed = 0; hole is null; passed += 0.1f)
        {
            Assert.True(passed < 63, $"No {face} looks out");
            Pass(0.1f);
            hole = Window.m_holes.Find(each => each.CanBeHit && each.m_sprFace.SpriteName == face);
        }
        hole.Node.GetBelow<EventTrigger>()!.Pressed.Invoke();
    }
}
