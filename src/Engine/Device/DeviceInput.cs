namespace Ardo.Engine;

/// <summary>Collects input events from the window, or from a test. <see cref="Input"/> shows the resulting state for each frame.</summary>
public sealed class DeviceInput : EngineSystem
{
    float m_wheelTurned;
    bool m_pressed, m_rightNow;

    /// <summary>Where the held left button was pressed; null once the mouse has moved.</summary>
    Vector2? m_pressedAt;

    /// <summary>Runs before all other systems, so that everything in a frame sees the same input.</summary>
    public override int Order => -1000;

    /// <summary>Position of the mouse in pixels from the lower left corner.</summary>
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

    /// <summary>Reports the current state of the mouse. A held left button counts as finger 0.</summary>
    public void Mouse(Vector2 position, bool pressed, bool right = false)
    {
        (MousePosition, m_rightNow) = (position, right);
        // If the mouse hadn't moved before, the button was released where it was pressed, and the mouse has only moved on since.
        Fingers.Report(0, pressed ? position : m_pressedAt ?? position, pressed);
        m_pressedAt = pressed && (!m_pressed || position == m_pressedAt) ? position : null;
        m_pressed = pressed;
    }

    public void Finger(int id, Vector2 position, bool down) => Fingers.Report(id, position, down);

    /// <summary>Ends all touches, as when the window loses the focus.</summary>
    public void CancelFingers() => Fingers.Cancel();

    /// <summary>Reports a turn of the mouse wheel in notches; positive is away from the player.</summary>
    public void TurnWheel(float notches) => m_wheelTurned += notches;

    /// <summary>Reports that a key went down or up, by its English name: "A", "One", "Escape", "LeftShift", "Left".</summary>
    public void Key(string key, bool down) => Keys.Report(key, down);

    /// <summary>
    /// Reports the system's keyboard layout: letterOf returns the character that an English letter key types, or "" if it belongs to another script.
    /// </summary>
    public void Prints(Func<char, string> letterOf) => Caps.SetLayout(letterOf);

    /// <summary>
    /// Reports the letter that a key has typed. It is ignored while another key is held, since an input method may deliver that key's letter late.
    /// </summary>
    public void Writes(string key, string letter)
    {
        if (Keys.Held.All(held => held == key))
            Caps.Learn(key, letter);
    }

    /// <summary>Reports typed characters, as the system's input method composed them.</summary>
    public void Type(string text) => Keys.Type(text);

    /// <summary>Reports the current state of a game controller. An empty name means that it was unplugged.</summary>
    /// <param name="place">Index of the controller.</param>
    /// <param name="name">Name that the controller reports.</param>
    /// <param name="axes">Left x, left y, right x, right y, each −1 to 1; right and up are positive.</param>
    /// <param name="buttons">Held buttons, one bit for each <see cref="Command"/>.</param>
    public void Controller(int place, string name, ReadOnlySpan<float> axes, uint buttons) => Pads.Report(place, name, axes, buttons);
}
