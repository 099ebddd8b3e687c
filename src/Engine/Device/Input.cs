namespace Ardo.Engine;

/// <summary>The player's input in the current frame.</summary>
public static class Input
{
    /// <summary>Name of the mouse wheel's axis, in notches.</summary>
    public const string WheelAxis = "Mouse ScrollWheel";

    /// <summary>
    /// Captions of the controller buttons by number; null for buttons that only keys have. "LT…" is a long press of LT. The last button, fishing, shares ⬇ with
    /// sitting down.
    /// </summary>
    static readonly string?[] s_marks =
        ["A", "B", "X", "Y", "LB", "RB", "Back", "Start", "LS", "RS", "RT", "LT", "LT…", "⬇", null, "⬅", "⬆", "➡", "⬇"];

    public static Vector2 MousePosition => Device.MousePosition;

    /// <summary>Whether the right mouse button is held.</summary>
    public static bool RightButton => Device.RightButton;

    /// <summary>Whether any key or controller button went down in this frame.</summary>
    public static bool AnyKey => Device.Keys.Pressed.Count > 0 || Device.Pads.AnyPressed;

    /// <summary>The current touches, one for each finger, in the order in which the fingers came down.</summary>
    public static IReadOnlyList<Touch> Touches => Device.Fingers.Touches;

    /// <summary>Names of the connected controllers. The keyboard is the last entry.</summary>
    public static IReadOnlyList<string> Controllers => Device.Pads.Names;

    /// <summary>Whether the player has used a controller more recently than the keyboard.</summary>
    public static bool ByController => Device.Pads.InHand;

    /// <summary>Characters typed in this frame, as the system's input method composed them.</summary>
    public static string Typed => Device.Keys.Text;

    /// <summary>Keys that went down or repeated in this frame, for text fields.</summary>
    public static IReadOnlyList<KeyStroke> Strokes => Device.Keys.Strokes;

    /// <summary>Whether a text field has the keyboard focus. Keys then trigger no shortcut, axis or button.</summary>
    public static bool Writing { get => Device.Writing; set => Device.Writing = value; }

    static DeviceInput Device => App.System<DeviceInput>();

    /// <summary>Returns the value of an axis from −1 to 1; 0 for an unknown name.</summary>
    public static float Axis(string name) => name == WheelAxis ? Device.Wheel : Device.Pads.Axis(name, Device.Keys);

    /// <summary>Whether a controller button, or a key that is bound to it, went down in this frame.</summary>
    public static bool ButtonPressed(int button) => Device.Pads.IsPressed(button);

    /// <summary>Whether a controller button, or a key that is bound to it, is held.</summary>
    public static bool ButtonHeld(int button) => Device.Pads.IsHeld(button);

    /// <summary>Returns the first key that is bound to a controller button, or null.</summary>
    public static string? KeyOf(int button) => Bindings.Standard.KeyOf(button);

    /// <summary>Returns the caption of a key on the player's keyboard layout. Keys are named as on an English keyboard.</summary>
    public static string CapOf(string key) => Device.Caps.Of(key);

    /// <summary>Returns the usual caption of a controller button; null for buttons that only keys have.</summary>
    public static string? ControllerMarkOf(int button) => s_marks.ElementAtOrDefault(button);

    /// <summary>Whether the key went down in this frame; false while a text field has the focus.</summary>
    public static bool KeyPressed(string key) => !Writing && Device.Keys.Pressed.Contains(key);

    /// <summary>Whether the key went up in this frame; false while a text field has the focus.</summary>
    public static bool KeyReleased(string key) => !Writing && Device.Keys.Released.Contains(key);
}
