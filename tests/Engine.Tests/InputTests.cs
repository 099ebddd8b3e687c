/*
 * Drives the input layer by way of simulated devices. Each test hands raw events for fingers,
 * mouse, keys or controller to Devices, calls Step to run a frame, and then reads the result from
 * Input. Events given between two steps belong to the same frame, so the place of each Step in a
 * test decides what is checked.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class InputTests : TestHost
{
    [Fact]
    public void AShortTapIsSpreadOverTwoFrames()
    {
        Devices.Finger(3, new(10, 20), down: true);
        Devices.Finger(3, new(12, 20), down: false);
        Step();
        Assert.Equal([new Touch(3, TouchPhase.Began, new(10, 20), default)], Input.Touches);
        // The press and release came before the first Step, so the release is held back a frame:
        // Began at x = 10 without movement, then Ended at x = 12 with a delta of 2.
        Step();
        Assert.Equal([new Touch(3, TouchPhase.Ended, new(12, 20), new(2, 0))], Input.Touches);
        Step();
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void AClickCountsWhereItWasMadeAlthoughTheMouseHasMovedOn()
    {
        Devices.Mouse(new(10, 20), pressed: true);
        Step();
        Devices.Mouse(new(300, 20), pressed: false);
        Step();
        // The mouse is reported as touch 0. Its Ended touch keeps the pressed place with no delta,
        // while MousePosition already tells 300.
        Assert.Equal([new Touch(0, TouchPhase.Ended, new(10, 20), default)], Input.Touches);
        Assert.Equal(new(300, 20), Input.MousePosition);
    }

    [Fact]
    public void AFingerTellsItsMovesAndCanBeTakenAway()
    {
        List<TouchPhase> phases = [];
        // The repeated 5 is on purpose: 0 to 5 gives Moved, 5 to 5 gives Stationary.
        foreach (float x in (float[])[0, 5, 5])
        {
            Devices.Mouse(new(x, 0), pressed: true);
            Step();
            phases.Add(Input.Touches[0].Phase);
        }
        Devices.CancelFingers();
        Step();
        phases.Add(Input.Touches[0].Phase);
        Step();
        Assert.Equal([TouchPhase.Began, TouchPhase.Moved, TouchPhase.Stationary, TouchPhase.Cancelled], phases);
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void TheKeyboardSteersLikeAController()
    {
        Assert.Equal(["Keyboard"], Input.Controllers);
        Devices.Key("A", down: true);
        Devices.Key("Up", down: true);
        Devices.Key("Space", down: true);
        Step();
        Assert.Equal((-1f, 0f, 1f), (Input.Axis("Joystick_Left_Horizontal"), Input.Axis("Joystick_Left_Vertical"),
            Input.Axis("Shield_Joystick_Right_Vertical")));
        Assert.True(Input.Pressed(Command.Attack));
        Step();
        Assert.Equal((false, true), (Input.Pressed(Command.Attack), Input.Held(Command.Attack)));
        Devices.Key("Space", down: false);
        Step();
        Assert.False(Input.Held(Command.Attack));
        // The last argument has one bit for each command, so the shift presses Dodge alone. Of the
        // axis values, the second, -1, is read back as the left vertical.
        Devices.Controller(0, "Pad", [0.5f, -1, 0, 0], 1 << (int)Command.Dodge);
        Devices.Key("A", down: false);
        Step();
        Assert.Equal(["Pad", "Keyboard"], Input.Controllers);
        Assert.Equal(-1, Input.Axis("Joystick_Left_Vertical"));
        Assert.Equal((true, true), (Input.Pressed(Command.Dodge), Input.AnyKey));
    }

    [Fact]
    public void EachCommandHasAKeyOfItsOwn()
    {
        foreach (Command command in Enum.GetValues<Command>())
        {
            // Earlier keys stay down. One command is still expected each time, because Pressed
            // holds just for the frame in which a key goes down.
            Devices.Key(Input.KeyOf(command), down: true);
            Step();
            Assert.Equal([command], Enum.GetValues<Command>().Where(Input.Pressed));
        }
    }

    [Fact]
    public void AKeyThatWasUpBetweenTwoFramesStrikesAgain()
    {
        Devices.Key("Backspace", down: true);
        Step();
        // The key is down at both steps, so comparing states would miss this stroke.
        Devices.Key("Backspace", down: false);
        Devices.Key("Backspace", down: true);
        Step();
        Assert.Single(Input.Strokes);
        Assert.True(Input.KeyPressed("Backspace"));
        Step();
        Assert.Empty(Input.Strokes);
    }

    [Fact]
    public void WhileTextIsWrittenKeysReachNobodyElse()
    {
        Input.Writing = true;
        Devices.Key("LeftShift", down: true);
        Devices.Key("A", down: true);
        Devices.Type("A");
        Step();
        Assert.Equal("A", Input.Typed);
        Assert.Contains(new KeyStroke("A", Shift: true, Control: false), Input.Strokes);
        Assert.Equal(0, Input.Axis("Joystick_Left_Horizontal"));
        int strokes = 0;
        for (int i = 0; i < 40; i++)
        {
            Step();
            strokes += Input.Strokes.Count(stroke => stroke.Key == "A");
        }
        // A held key repeats, but slower than once a frame: 15 to 20 strokes in 40 frames.
        Assert.InRange(strokes, 15, 20);
        Press("Escape");
        Assert.False(Input.KeyReleased("Escape"));
        Input.Writing = false;
        Press("Escape");
        Assert.True(Input.KeyReleased("Escape"));
    }
}
