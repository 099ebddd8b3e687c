/*
 * Merges several controllers and the bound keys into two bit masks, pressed and held, and into
 * axis values. Report stores what a controller sends between frames; NextFrame then builds the
 * masks from that and from the keys. IsPressed and IsHeld therefore answer for the latest
 * NextFrame, while Axis reads the sticks as last reported.
 */
namespace Ardo.Engine;

/// <summary>State of all game controllers and of the keys that are bound to their axes and buttons.</summary>
sealed class Gamepads
{
    const float DeadZone = 0.19f;

    readonly List<Pad> m_pads = [];
    readonly List<string> m_names = [Bindings.Keyboard];
    uint m_pressed, m_held;

    public IReadOnlyList<string> Names => m_names;

    /// <summary>Whether the player has used a controller more recently than the keyboard.</summary>
    public bool InHand { get; private set; }

    public bool AnyPressed => m_pressed != 0;

    public void Report(int place, string name, ReadOnlySpan<float> axes, uint buttons)
    {
        Pad? pad = m_pads.Find(pad => pad.Place == place);
        // Another name at the same place means another controller: the old state is dropped, and
        // the new one starts with no buttons held.
        if (name.Length == 0 || pad?.Name != name)
        {
            if (pad != null)
                m_pads.Remove(pad);
            if (name.Length > 0)
                m_pads.Add(pad = new(place, name));
            m_names.Clear();
            m_names.AddRange(m_pads.Select(pad => pad.Name));
            m_names.Add(Bindings.Keyboard);
            if (name.Length == 0)
            {
                InHand &= m_pads.Count > 0;
                return;
            }
        }
        axes[..Math.Min(axes.Length, pad!.Axes.Length)].CopyTo(pad.Axes);
        // New presses add up until NextFrame clears them, so a button that goes down and up
        // between two frames still counts as pressed.
        pad.New |= buttons & ~pad.Buttons;
        pad.Buttons = buttons;
    }

    public void NextFrame(Keys keys)
    {
        m_pressed = m_held = 0;
        foreach (Pad pad in m_pads)
        {
            m_pressed |= pad.New;
            m_held |= pad.Buttons;
            InHand |= pad.New != 0 || Array.Exists(pad.Axes, IsPushed);
            pad.New = 0;
        }
        // Comes after the loop, so that a key press outweighs controller use in the same frame.
        InHand &= keys.Pressed.Count == 0;
        if (Input.Writing)
            return;
        foreach (string key in keys.Pressed)
            m_pressed |= ButtonOf(key);
        foreach (string key in keys.Held)
            m_held |= ButtonOf(key);
    }

    public bool IsPressed(Command command) => (m_pressed & 1u << (int)command) != 0;

    public bool IsHeld(Command command) => (m_held & 1u << (int)command) != 0;

    public float Axis(string name, Keys keys)
    {
        if (!Bindings.Axes.TryGetValue(name, out AxisBinding? axis))
            return 0;
        float value = 0;
        // Rescales the reach so that the value grows from 0 at the edge of the dead zone: 0.595
        // gives (0.595 − 0.19) / 0.81 = 0.5.
        foreach (Pad pad in m_pads)
            if (MathF.Abs(pad.Axes[axis.Stick]) is > DeadZone and var reach && reach > MathF.Abs(value))
                value = Math.Clamp((reach - DeadZone) / (1 - DeadZone), 0, 1) * MathF.Sign(pad.Axes[axis.Stick]);
        // Opposite keys cancel out. A stick at 0.5 plus a key makes 1.5, which is clamped to 1.
        if (!Input.Writing)
            value += (axis.More.Exists(keys.Holds) ? 1 : 0) - (axis.Less.Exists(keys.Holds) ? 1 : 0);
        return Math.Clamp(value, -1, 1);
    }

    static bool IsPushed(float axis) => MathF.Abs(axis) > DeadZone;

    /// <summary>
    /// Dodge has the value 5, so its keys give 32; an unbound key gives 0, which leaves the mask
    /// unchanged.
    /// </summary>
    static uint ButtonOf(string key) => Bindings.CommandOfKey.TryGetValue(key, out Command command) ? 1u << (int)command : 0;

    sealed class Pad(int place, string name)
    {
        public readonly float[] Axes = new float[4];
        public readonly int Place = place;
        public readonly string Name = name;
        public uint Buttons, New;
    }
}
