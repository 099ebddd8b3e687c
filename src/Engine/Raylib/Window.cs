using Raylib_cs;

namespace Ardo.Engine;

/// <summary>The game's window. One at a time; everything else of the engine also works without it.</summary>
public sealed class Window : IDisposable
{
    /// <summary>Smaller windows show the interface too small to read.</summary>
    const int LeastWidth = 320;
    const int LeastHeight = 180;

    readonly Graphics _graphics;

    Window()
    {
        _graphics = new Graphics(lightPerPixel: false);
    }

    /// <summary>Whether the player has asked to close it.</summary>
    public bool Closing => Raylib.WindowShouldClose();
    internal Graphics Graphics => _graphics;

    /// <summary>Opens the window, or tells why there is none.</summary>
    public static Window? Open(string title, int width, int height, out string error)
    {
        error = "No window can be opened: there is no display, or its driver lacks OpenGL 3.3.";
        if (!Display.Exists())
            return null;
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
            return null;
        error = "";
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        return new Window();
    }

    /// <summary>The present picture, for files and tests.</summary>
    public Texture Picture() => Graphics.ReadWindow();

    public void Show()
    {
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
    }

    public void Dispose() => Raylib.CloseWindow();
}
