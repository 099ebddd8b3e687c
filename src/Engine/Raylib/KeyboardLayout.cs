using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>
/// Asks the system which letters the keys type. Where that isn't possible, <see cref="KeyCaps"/> derives the layout from what the player types.
/// </summary>
static partial class KeyboardLayout
{
    const int CoreKeyboard = 0x100, BeforeEvdev = 8, StateSize = 32, ScanToKey = 1, KeyToLetter = 2;

    /// <summary>The letters of an English keyboard in the order of the system's scan codes. The gaps are codes of other keys.</summary>
    const string Codes = "QWERTYUIOP    ASDFGHJKL     ZXCVBNM";
    const int First = 0x10;

    /// <summary>Returns a function that gives the letter for a key with an English name, or null if the system can't be asked.</summary>
    public static Func<char, string>? LetterFinder()
    {
        if (OperatingSystem.IsWindows())
        {
            nint layout = GetKeyboardLayout(0);
            return key => Letter(MapVirtualKeyExW(MapVirtualKeyExW(CodeOf(key), ScanToKey, layout), KeyToLetter, layout) & 0x7FFF);
        }
        if (!OperatingSystem.IsLinux() || Display.Connection is not (not 0 and var display))
            return null;
        Span<byte> state = stackalloc byte[StateSize];
        int group = XkbGetState(display, CoreKeyboard, ref state[0]) == 0 ? state[0] : 0;
        return key => Letter((uint)XkbKeycodeToKeysym(display, (byte)(CodeOf(key) + BeforeEvdev), group, 0));
    }

    static uint CodeOf(char key) => (uint)(First + Codes.IndexOf(key));

    /// <summary>
    /// Returns the upper-case letter for a character code of Windows or X11, which both use Latin-1 codes for letters; "" for any other code.
    /// </summary>
    static string Letter(uint number) => number is > ' ' and <= 0xFF ? ((char)number).ToString().ToUpperInvariant() : "";

    [LibraryImport("user32.dll")]
    private static partial nint GetKeyboardLayout(uint thread);

    [LibraryImport("user32.dll")]
    private static partial uint MapVirtualKeyExW(uint code, uint kind, nint layout);

    [LibraryImport("libX11.so.6")]
    private static partial int XkbGetState(nint display, uint device, ref byte state);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XkbKeycodeToKeysym(nint display, byte code, int group, int level);
}
