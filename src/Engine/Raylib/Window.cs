using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>The game's window. There can be one at a time; the rest of the engine also works without it.</summary>
public sealed class Window : IDisposable, IDeviceWindow
{
    /// <summary>Smallest size in pixels at which the UI is readable.</summary>
    const int LeastWidth = 320;
    const int LeastHeight = 180;

    /// <summary>The most pixels that window borders and the system's task bar take.</summary>
    const int FrameWidth = 20;
    const int FrameHeight = 100;

    /// <summary>Scale for level-of-detail distances with a graphics card: details stay visible three times as far.</summary>
    const float FineDetail = 1 / 3f;

    /// <summary>Scale for level-of-detail distances at the start without a graphics card; <see cref="AdaptiveDetail"/> changes it later.</summary>
    const float RoughDetail = .5f;

    /// <summary>Maximum duration of a frame in seconds. After a stall the game continues from where it was instead of catching up.</summary>
    const double LongestFrame = .25;

    /// <summary>Interval in seconds at which input is read while waiting for the next frame. A tap on a touch pad may be shorter than a frame.</summary>
    const double LongestDeaf = .002;

    /// <summary>If the system's clock advances by this much more than the program's, the system was in sleep mode.</summary>
    static readonly TimeSpan s_sleep = TimeSpan.FromSeconds(5);

    readonly Graphics m_graphics;
    readonly AdaptiveDetail m_details = new();
    readonly WindowInput m_input = new();

    Window(bool fine)
    {
        m_graphics = new Graphics(fine);
        Attach();
    }

    /// <summary>Whether the window reads mouse, keyboard and controllers. Tests that simulate input switch this off.</summary>
    public bool Listens { get; set; } = true;

    /// <summary>Whether the window draws in the quality for machines with a graphics card.</summary>
    public bool HasGraphicsCard => m_graphics.PerPixelLighting;

    string IDeviceWindow.Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    bool IDeviceWindow.VerticalSync
    {
        set
        {
            if (value)
                Raylib.SetWindowState(ConfigFlags.VSyncHint);
            else
                Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        }
    }

    /// <summary>Opens the window. If that fails, returns null and the reason in error.</summary>
    /// <param name="fine">Whether to use per-pixel lighting and smooth edges; null decides by whether there is a graphics card.</param>
    public static Window? Open(string title, int width, int height, out string error, bool? fine = null)
    {
        if (OperatingSystem.IsWindows() && RuntimeInformation.ProcessArchitecture == Architecture.Arm64)
        {
            error = "The game's graphics library is only there for x64. Please install the .NET 10 SDK for x64, which also runs on ARM processors.";
            return null;
        }
        error = "No window can be opened: there is no display, or its driver lacks OpenGL 3.3. After a driver update, restart the computer.";
        if (!Display.Exists())
            return null;
        MallocSettings.GiveBack();
        DriverLog.Follow(error);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        Raylib.InitWindow(width, height, title);
        DriverLog.Opened();
        if (!Raylib.IsWindowReady())
            return null;
        error = "";
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        FitScreen(width, height);
        return new Window(fine ?? !Gl.IsSoftware);
    }

    /// <summary>
    /// Enlarges the window on a high-resolution screen, and maximises it if it doesn't fit, since only the system knows how much space its borders and task
    /// bar take.
    /// </summary>
    static void FitScreen(int width, int height)
    {
        int screen = Raylib.GetCurrentMonitor();
        (int most, int highest) = (Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
        if (most <= 0 || highest <= 0)
            return;
        // macOS enlarges windows by itself. Without a graphics card, more pixels would make the game slow.
        float scale = OperatingSystem.IsMacOS() || Gl.IsSoftware ? 1 : Raylib.GetWindowScaleDPI().X;
        if (scale > 1)
        {
            (width, height) = (Math.Min((int)(width * scale), most), Math.Min((int)(height * scale), highest));
            Raylib.SetWindowSize(width, height);
            Vector2 corner = Raylib.GetMonitorPosition(screen);
            Raylib.SetWindowPosition((int)corner.X + ((most - width) / 2), (int)corner.Y + ((highest - height) / 2));
        }
        if (width + FrameWidth <= most && height + FrameHeight <= highest)
            return;
        if (width > most || height > highest)
        {
            Raylib.SetWindowSize(Math.Min(width, most), Math.Min(height, highest));
            Raylib.SetWindowPosition(0, 0);
        }
        // Moves the window down before maximising it. Otherwise its title bar would be above the screen when the player restores its size.
        if (OperatingSystem.IsWindows())
        {
            Vector2 corner = Raylib.GetMonitorPosition(screen);
            Raylib.SetWindowPosition((int)corner.X + (FrameWidth / 2), (int)corner.Y + (FrameHeight / 2));
        }
        Raylib.MaximizeWindow();
    }

    /// <summary>Runs frames in real time until the player or the game closes the window.</summary>
    public void Run()
    {
        long last = Stopwatch.GetTimestamp();
        var lastUtc = DateTime.UtcNow;
        while (!Raylib.WindowShouldClose() && !App.Loop.Quitting)
        {
            double passed = Stopwatch.GetElapsedTime(last).TotalSeconds;
            double frame = 1.0 / Math.Max(Clock.FrameRate, 1);
            while (passed < frame)
            {
                Raylib.WaitTime(Math.Min(frame - passed, LongestDeaf));
                Listen();
                passed = Stopwatch.GetElapsedTime(last).TotalSeconds;
            }
            last = Stopwatch.GetTimestamp();
            var slept = DateTime.UtcNow - lastUtc - TimeSpan.FromSeconds(passed);
            lastUtc = DateTime.UtcNow;
            if (slept > s_sleep)
                App.Loop.Slept(slept);
            App.Loop.Clock.Missed += Math.Max(0, passed - LongestFrame);
            Frame(Math.Min(passed, LongestFrame));
            Clock.WorkTime = Stopwatch.GetElapsedTime(last).TotalSeconds;
            if (!m_graphics.PerPixelLighting)
                m_details.Follow(Clock.WorkTime);
        }
        App.Loop.End();
    }

    /// <summary>Runs one frame and shows it.</summary>
    public void Frame(double seconds)
    {
        Step(seconds);
        // Reads the input once more: showing the frame takes long without a graphics card, so a short press on a controller would be missed.
        Listen();
        Raylib.SwapScreenBuffer();
    }

    /// <summary>Runs one frame and returns its image instead of showing it.</summary>
    public Texture Picture(double seconds = 0)
    {
        Step(seconds);
        return Graphics.ReadWindow();
    }

    /// <summary>Connects the window to the engine's current run. Tests call this again after restarting the engine.</summary>
    public void Attach()
    {
        App.System<RenderScene>().Screen = m_graphics;
        App.System<RenderScene>().LodScale = m_graphics.PerPixelLighting ? FineDetail : RoughDetail;
        App.System<DeviceState>().Window = this;
    }

    public void Dispose()
    {
        App.System<RenderScene>().Screen = null;
        App.System<DeviceState>().Window = null;
        Raylib.CloseWindow();
    }

    void Step(double seconds)
    {
        Listen();
        App.Loop.Frame(seconds);
    }

    void Listen()
    {
        // The next call of PollInputEvents forgets that the player has closed the window.
        if (Raylib.WindowShouldClose())
            App.Quit();
        Raylib.PollInputEvents();
        Device.ScreenSize = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (Listens)
            m_input.Report(App.System<DeviceInput>());
    }
}
