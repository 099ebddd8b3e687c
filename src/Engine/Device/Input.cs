namespace Ardo.Engine;

/// <summary>What the player does in this frame.</summary>
public static class Input
{
    /// <summary>The axis of the mouse wheel, in notches.</summary>
    public const string WheelAxis = "Mouse ScrollWheel";

    /// <summary>
    /// The other draughts take a long pull at the same trigger; the last one, for fishing, is the cross's lower arm again, which also lets one sit.
    /// </summary>
    static readonly string?[] s_marks =
        ["A", "B", "X", "Y", "LB", "RB", "Back", "Start", "LS", "RS", "RT", "LT", "LT…", "⬇", null, "⬅", "⬆", "➡", "⬇"];

    public static Vector2 MousePosition => Device.MousePosition;

    /// <summary>The mouse's right button is held.</summary>
    public static bool RightButton => Device.RightButton;

    /// <summary>Some key went down in this frame.</summary>
    public static bool AnyKey => Device.Keys.Pressed.Count > 0;

    /// <summary>One touch for each finger, in the order in which they came down.</summary>
    public static IReadOnlyList<Touch> Touches => Device.Fingers.Touches;

    /// <summary>Names of the connected controllers; the keyboard is the last of them.</summary>
    public static IReadOnlyList<string> Controllers => Device.Pads.Names;

    /// <summary>The player holds a controller: since it was last used, no key was.</summary>
    public static bool ByController => Device.Pads.InHand;

    /// <summary>Characters typed in this frame, composed by the system's input method.</summary>
    public static string Typed => Device.Keys.Text;

    /// <summary>For text fields: the keys that went down in this frame or repeat.</summary>
    public static IReadOnlyList<KeyStroke> Strokes => Device.Keys.Strokes;

    /// <summary>An input field has the keyboard: its keys reach no shortcut, axis or button.</summary>
    public static bool Writing { get => Device.Writing; set => Device.Writing = value; }

    static DeviceInput Device => App.System<DeviceInput>();

    /// <summary>From −1 to 1; 0 for a name that is not bound.</summary>
    public static float Axis(string name) => name == WheelAxis ? Device.Wheel : Device.Pads.Axis(name, Device.Keys);

    /// <summary>A controller's button went down in this frame.</summary>
    public static bool ButtonPressed(int button) => Device.Pads.IsPressed(button);

    /// <summary>A controller's button is down.</summary>
    public static bool ButtonHeld(int button) => Device.Pads.IsHeld(button);

    /// <summary>The key that stands for a controller's button; none for most of them.</summary>
    public static string? KeyOf(int button) => Bindings.Standard.KeyOf(button);

    /// <summary>What is printed on a key; the names of keys are those of an English keyboard.</summary>
    public static string CapOf(string key) => Device.Caps.Of(key);

    /// <summary>What is usually printed on a controller's button; none for those that only keys have.</summary>
    public static string? ControllerMarkOf(int button) => s_marks.ElementAtOrDefault(button);

    /// <summary>The key went down in this frame, and no text is being written.</summary>
    public static bool KeyPressed(string key) => !Writing && Device.Keys.Pressed.Contains(key);

    /// <summary>The key went up in this frame, and no text is being written.</summary>
    public static bool KeyReleased(string key) => !Writing && Device.Keys.Released.Contains(key);
}
