using System.Diagnostics;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>The game's window. One at a time; everything else of the engine also works without it.</summary>
public sealed class Window : IDisposable, IDeviceWindow
{
    /// <summary>Smaller windows show the interface too small to read.</summary>
    const int LeastWidth = 320;
    const int LeastHeight = 180;

    /// <summary>What frames and the screen's own bars take at most.</summary>
    const int FrameWidth = 20;
    const int FrameHeight = 100;

    /// <summary>With a graphics card things keep their details three times as far.</summary>
    const float FineDetail = 1 / 3f;

    /// <summary>Without one: more would cost much more, and less would save little.</summary>
    const float RoughDetail = .5f;

    /// <summary>After a stall the game goes on from here instead of running far ahead.</summary>
    const double LongestFrame = .25;

    /// <summary>A tap on a touch pad may be shorter than a frame, and is lost when nobody looks in between.</summary>
    const double LongestDeaf = .002;

    /// <summary>The system's clock ran on for this much longer than the program: it slept.</summary>
    static readonly TimeSpan s_sleep = TimeSpan.FromSeconds(5);

    readonly Graphics m_graphics;
    readonly AdaptiveDetail m_details = new();
    readonly WindowInput m_input = new();

    Window(bool fine)
    {
        m_graphics = new Graphics(fine);
        Attach();
    }

    /// <summary>Whether the game hears the device's mouse, keyboard and controllers; a test that plays by itself switches them off.</summary>
    public bool Listens { get; set; } = true;

    /// <summary>A graphics card draws, or is to be drawn for as if there were one.</summary>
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

    /// <summary>Opens the window, or tells why there is none.</summary>
    /// <param name="fine">Light for each pixel and smooth edges; unless it is said, a graphics card decides.</param>
    public static Window? Open(string title, int width, int height, out string error, bool? fine = null)
    {
        error = "No window can be opened: there is no display, or its driver lacks OpenGL 3.3.";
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
    /// On a small screen all of the window can be seen. Only the system knows how much its frame and its bars take, so it lays the window out there.
    /// </summary>
    static void FitScreen(int width, int height)
    {
        int screen = Raylib.GetCurrentMonitor();
        (int most, int highest) = (Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
        if (most <= 0 || highest <= 0 || (width + FrameWidth <= most && height + FrameHeight <= highest))
            return;
        if (width > most || height > highest)
        {
            Raylib.SetWindowSize(Math.Min(width, most), Math.Min(height, highest));
            Raylib.SetWindowPosition(0, 0);
        }
        Raylib.MaximizeWindow();
    }

    /// <summary>Runs frames in real time until the player or the game ends it.</summary>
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
        Raylib.SwapScreenBuffer();
    }

    /// <summary>Runs one frame and gives its picture instead of showing it.</summary>
    public Texture Picture(double seconds = 0)
    {
        Step(seconds);
        return Graphics.ReadWindow();
    }

    /// <summary>Serves the present run; a test that begins another one calls it again.</summary>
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
        Raylib.PollInputEvents();
        Device.ScreenSize = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (Listens)
            m_input.Report(App.System<DeviceInput>());
    }
}
