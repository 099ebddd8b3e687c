/*
 * Runs the shared countdown display and the timer of the treasure hunt, and checks what the player
 * sees or how often a message is sent.
 */
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Parts that all mini games share.</summary>
public sealed class MiniGameTests : GameHost
{
    public MiniGameTests()
        : base(patched: true)
    {
    }

    [Fact]
    public void A_countdown_blinks_down_to_one_and_can_start_again()
    {
        MiniGameCountUI count = ((MiniGameInfoUI)UIManager.Instance!.Open(eUI_TYPE.MiniGameInfo)!).m_Count;
        Assert.Null(Shown());
        MessageSender.Instance.MiniGameCountDown(10.5f);
        Pass(0.1f);
        // 10.4 seconds are left, and the number is rounded up. At 9.6 it is blinked out, and at
        // 8.4 the 9 shows.
        Assert.Equal("11", Shown());
        Pass(0.8f);
        Assert.Null(Shown());
        Pass(1.2f);
        Assert.Equal("9", Shown());
        MessageSender.Instance.MiniGameCountDown(12);
        Pass(0.1f);
        Assert.Equal("12", Shown());
        Pass(12);
        Assert.Null(Shown());

        // Reads the number from the last character of the sprite name of each active digit; null
        // means that the display is hidden.
        string? Shown() => !count.m_objCountDown.Active ? null
            : string.Concat(new[] { count.m_sprCountDown1, count.m_sprCountDown2 }.Where(digit => digit.Node.Active).Select(digit => digit.SpriteName[^1]));
    }

    [Fact]
    public void The_last_minute_of_a_treasure_hunt_is_announced_once()
    {
        TreasureGameProcessor game = new Node("game").Add<TreasureGameProcessor>();
        int told = 0;
        MessageManager.Instance!.Listen<Message.GameUpdateQuestUnitStatusBar>(_ => told++);
        game.UpdateTimer();
        // The second update must not send the message again.
        game.UpdateTimer();
        Assert.Equal((1, true), (told, game.IsNoticeGimmickIcon));
    }
}
