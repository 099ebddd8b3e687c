/*
 * Rests a simulated mouse on a grey button and checks that the reason for its state appears as a
 * tooltip, disappears with the reason and stays inside the screen. The tests read the one live
 * tooltip through Told, which is empty while its background is hidden.
 */
namespace Ardo.Ui;

/// <summary>The tooltip that appears when the mouse rests on an element.</summary>
public sealed class MouseHintTests() : GameHost(patched: true)
{
    static MouseTooltip Hint => EveryLive<MouseTooltip>().Single();

    static string Told => Hint.m_sprBack.Active ? Hint.m_lbHelp.Text : "";

    [Fact]
    public void AGreyButtonOfAnyWindowSaysWhyWithinTheScreen()
    {
        MsgBoxUI box = MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneButton, "t", "d"))!;
        Pass(0.5f);
        Button button = box.Node.GetAll<Button>(below: true).First(each => each.SpriteName.Length > 0);
        Rest();
        Assert.Equal("", Told);
        button.DisabledReason = "It is night.";
        Rest();
        Assert.Equal("It is night.", Told);
        button.DisabledReason = "";
        Step();
        Assert.Equal("", Told);

        ScreenSize = new(900, 700);
        button.DisabledReason = "It is night.";
        // Puts the button on the right edge, where a tooltip centred on it would stick out. Its
        // middle plus half its width may not exceed half the canvas.
        button.Node.Position = Hint.Node.Parent!.ToWorld(new(Canvas.Width / 2, 0, 0));
        Rest();
        Assert.Equal("It is night.", Told);
        Assert.InRange(Hint.Node.LocalPosition.X + (Hint.m_sprBack.Width / 2f), 0, Canvas.Width / 2);

        void Rest()
        {
            // The mouse leaves first, so that the resting time starts anew.
            Devices.Mouse(default, pressed: false);
            Pass(0.2f);
            Point(button);
            Pass(0.5f);
        }
    }
}
