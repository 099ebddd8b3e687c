namespace Ardo.Engine;

/// <summary>The player's input in the current frame.</summary>
public static class Input
{
    /// <summary>Name of the mouse wheel's axis, in notches.</summary>
    public const string WheelAxis = "Mouse ScrollWheel";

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

    /// <summary>Whether a command's controller button or one of its keys went down in this frame.</summary>
    public static bool Pressed(Command command) => Device.Pads.IsPressed(command);

    /// <summary>Whether a command's controller button or one of its keys is held.</summary>
    public static bool Held(Command command) => Device.Pads.IsHeld(command);

    /// <summary>Returns the key that players are told for a command.</summary>
    public static string KeyOf(Command command) => Bindings.Commands[command].Keys[0];

    /// <summary>Returns the caption of a key on the player's keyboard layout. Keys are named as on an English keyboard.</summary>
    public static string CapOf(string key) => Device.Caps.Of(key);

    /// <summary>Returns the usual caption of a command's controller button; null for commands that only keys have.</summary>
    public static string? ControllerMarkOf(Command command) => Bindings.Commands[command].Mark;

    /// <summary>Whether the key went down in this frame; false while a text field has the focus.</summary>
    public static bool KeyPressed(string key) => !Writing && Device.Keys.Pressed.Contains(key);

    /// <summary>Whether the key went up in this frame; false while a text field has the focus.</summary>
    public static bool KeyReleased(string key) => !Writing && Device.Keys.Released.Contains(key);
}
