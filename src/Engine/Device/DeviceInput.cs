namespace Ardo.Engine;

/// <summary>What the devices do. The window reports it here as it happens, and so do tests; <see cref="Input"/> shows it frame by frame.</summary>
public sealed class DeviceInput : EngineSystem
{
    float m_wheelTurned;
    bool m_rightNow;

    /// <summary>Before all others, so that everything in a frame sees the same.</summary>
    public override int Order => -1000;

    /// <summary>Where the mouse is, in pixels from the lower left.</summary>
    public Vector2 MousePosition { get; private set; }

    internal bool Writing { get; set; }

    internal bool RightButton { get; private set; }

    internal TouchTracker Fingers { get; } = new();

    internal Keys Keys { get; } = new();

    internal KeyCaps Caps { get; } = new();

    internal Gamepads Pads { get; } = new();

    internal float Wheel { get; private set; }

    public override void Run(Phase phase)
    {
        if (phase != Phase.Input)
            return;
        (Wheel, m_wheelTurned, RightButton) = (m_wheelTurned, 0, m_rightNow);
        Fingers.NextFrame();
        Keys.NextFrame();
        Pads.NextFrame(Keys);
    }

    /// <summary>The mouse as it is now: a held left button is finger 0.</summary>
    public void Mouse(Vector2 position, bool pressed, bool right = false)
    {
        (MousePosition, m_rightNow) = (position, right);
        Fingers.Report(0, position, pressed);
    }

    public void Finger(int id, Vector2 position, bool down) => Fingers.Report(id, position, down);

    /// <summary>The system took all fingers away, as when the window loses its focus.</summary>
    public void CancelFingers() => Fingers.Cancel();

    /// <summary>Notches away from the player are positive.</summary>
    public void TurnWheel(float notches) => m_wheelTurned += notches;

    /// <summary>A key went down or up, by its English name: "A", "One", "Escape", "LeftShift", "Left".</summary>
    public void Key(string key, bool down) => Keys.Report(key, down);

    /// <summary>The system says what the letter keys write, by their English names; "" for what is no letter of ours.</summary>
    public void Prints(Func<char, string> letterOf) => Caps.Tell(letterOf);

    /// <summary>This key alone has written this letter.</summary>
    public void Writes(string key, string letter) => Caps.Learn(key, letter);

    /// <summary>Characters as the system's input method composed them.</summary>
    public void Type(string text) => Keys.Type(text);

    /// <summary>A game controller as it is now; an empty name means that it was unplugged.</summary>
    /// <param name="place">Its number among the controllers.</param>
    /// <param name="name">What it calls itself.</param>
    /// <param name="axes">Left x, left y, right x, right y; right and up are positive.</param>
    /// <param name="buttons">One bit for each of the buttons 0 to 31.</param>
    public void Controller(int place, string name, ReadOnlySpan<float> axes, uint buttons) => Pads.Report(place, name, axes, buttons);
}
