using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Reports the input of mouse, keyboard and controllers since the last frame to <see cref="DeviceInput"/>.</summary>
sealed class WindowInput
{
    const int MostControllers = 4;

    /// <summary>The names of the keys. Both Enter keys have the same name, because they do the same.</summary>
    static readonly Dictionary<KeyboardKey, string> s_names = Enum.GetValues<KeyboardKey>().Where(key => key > 0).Distinct()
        .ToDictionary(key => key, key => (key == KeyboardKey.KpEnter ? KeyboardKey.Enter : key).ToString());

    /// <summary>
    /// The controller buttons of the commands, in the order of <see cref="Command"/>: A, X, Y, B, shoulder buttons, back, start, sticks, triggers, D-pad.
    /// Unknown stands for commands without a button of their own.
    /// </summary>
    static readonly GamepadButton[] s_buttons =
    [
        GamepadButton.RightFaceDown, GamepadButton.RightFaceLeft, GamepadButton.RightFaceUp, GamepadButton.RightFaceRight,
        GamepadButton.LeftTrigger1, GamepadButton.RightTrigger1, GamepadButton.MiddleLeft, GamepadButton.MiddleRight,
        GamepadButton.LeftThumb, GamepadButton.RightThumb, GamepadButton.RightTrigger2, GamepadButton.LeftTrigger2,
        GamepadButton.Unknown, GamepadButton.LeftFaceDown, GamepadButton.Unknown, GamepadButton.LeftFaceLeft, GamepadButton.LeftFaceUp,
        GamepadButton.LeftFaceRight,
    ];

    readonly bool[] m_plugged = new bool[MostControllers];
    readonly ClickCounter m_clicks = new();
    readonly KeyEventQueue m_keys = new();
    bool? m_focused;
    bool m_down;
    uint m_clicksSeen;

    /// <summary>Where the mouse was when a click was counted that the window hasn't reported yet.</summary>
    Vector2? m_tappedAt;

    public void Report(DeviceInput input)
    {
        bool focused = Raylib.IsWindowFocused();
        if (m_focused == true && !focused)
            input.CancelFingers();
        // Reads the keyboard layout again, since the player may have changed it while another window had the focus.
        if (focused != m_focused && KeyboardLayout.LetterFinder() is { } letterOf)
            input.Prints(letterOf);
        m_focused = focused;

        // The mouse position is in window units, which are larger than pixels on high-resolution screens.
        float scale = (float)Raylib.GetRenderWidth() / Math.Max(Raylib.GetScreenWidth(), 1);
        var mouse = Raylib.GetMousePosition() * scale;
        ReportMouse(input, new Vector2(mouse.X, Raylib.GetRenderHeight() - mouse.Y));
        input.TurnWheel(Raylib.GetMouseWheelMove());
        ReportKeyboard(input);
        for (int place = 0; place < MostControllers; place++)
            ReportController(input, place);
    }

    void ReportKeyboard(DeviceInput input)
    {
        List<int> keys = Taken(Raylib.GetKeyPressed), letters = Taken(Raylib.GetCharPressed);
        if (letters.Count == 1 && keys.Count == 1 && s_names.TryGetValue((KeyboardKey)keys[0], out string? only))
            input.Writes(only, char.ConvertFromUtf32(letters[0]));
        m_keys.Add(keys.Where(key => s_names.ContainsKey((KeyboardKey)key)).Select(key => (s_names[(KeyboardKey)key], Writes(key))),
            letters.Select(char.ConvertFromUtf32));
        foreach ((string? key, string? text) in m_keys.Next(Clock.Frame, input.Writing))
        {
            if (text != null)
                input.Type(text);
            if (key == null)
                continue;
            // During a slow frame a held key may have been released and pressed again, so a release is reported before the press. If the key is already up,
            // another release follows.
            input.Key(key, false);
            input.Key(key, true);
            if (!s_names.Any(named => named.Value == key && Raylib.IsKeyDown(named.Key)))
                input.Key(key, false);
        }
        foreach (var (key, name) in s_names)
        {
            if (Raylib.IsKeyReleased(key))
                input.Key(name, false);
        }
    }

    static List<int> Taken(Func<int> next)
    {
        List<int> all = [];
        for (int one = next(); one > 0; one = next())
            all.Add(one);
        return all;
    }

    static bool Writes(int key) => key is >= (int)KeyboardKey.Space and <= (int)KeyboardKey.Grave or >= (int)KeyboardKey.Kp0 and <= (int)KeyboardKey.KpAdd;

    void ReportMouse(DeviceInput input, Vector2 position)
    {
        bool down = Raylib.IsMouseButtonDown(MouseButton.Left), right = Raylib.IsMouseButtonDown(MouseButton.Right);
        uint clicks = m_clicks.Count();
        bool clicked = clicks != m_clicksSeen && m_focused == true && Raylib.IsCursorOnScreen();
        // Reports a press that only the counter has noticed, because press and release came between two frames. Waits one frame, as the window may report the
        // press late. If the player has swapped the mouse buttons, the counter counts the right one, so that is checked, too.
        if (m_tappedAt is { } tapped && !down && !right)
            input.Mouse(tapped, pressed: true);
        input.Mouse(position, down, right);
        m_tappedAt = clicked && !down && !m_down && !right ? position : null;
        (m_down, m_clicksSeen) = (down, clicks);
    }

    void ReportController(DeviceInput input, int place)
    {
        bool plugged = Raylib.IsGamepadAvailable(place);
        if (!plugged && !m_plugged[place])
            return;
        m_plugged[place] = plugged;
        // While another program has the focus, the controller is reported as untouched.
        if (plugged && m_focused != true)
        {
            input.Controller(place, Raylib.GetGamepadName_(place), [0, 0, 0, 0], 0);
            return;
        }
        uint buttons = 0;
        for (int i = 0; i < s_buttons.Length; i++)
            buttons |= s_buttons[i] != GamepadButton.Unknown && Raylib.IsGamepadButtonDown(place, s_buttons[i]) ? 1u << i : 0;
        float Axis(GamepadAxis axis) => Raylib.GetGamepadAxisMovement(place, axis);
        string name = plugged ? Raylib.GetGamepadName_(place) : "";
        input.Controller(place, name, [Axis(GamepadAxis.LeftX), -Axis(GamepadAxis.LeftY), Axis(GamepadAxis.RightX), -Axis(GamepadAxis.RightY)], buttons);
    }
}
