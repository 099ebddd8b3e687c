using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Information about the device, and functions of the operating system.</summary>
public static class Device
{
    /// <summary>The system's language: 10 English, 20 Indonesian, 23 Korean, 36 Thai, 39 Vietnamese, 42 any other.</summary>
    public static int Language => State.Language;

    /// <summary>Size of the window in pixels.</summary>
    public static Vector2 ScreenSize { get => State.ScreenSize; internal set => State.ScreenSize = value; }

    /// <summary>The part of the screen that no notch or rounded corner covers. On a desktop that is all of it.</summary>
    public static Rect SafeArea => new(0, 0, ScreenSize.X, ScreenSize.Y);

    /// <summary>Network connection: 0 none, 1 mobile network, 2 local network.</summary>
    public static int Reachability => State.Reachability;

    /// <summary>Battery level from 0 to 1; 1 if there is no battery.</summary>
    public static float Battery
    {
        get
        {
            const string supplies = "/sys/class/power_supply";
            if (!Directory.Exists(supplies))
                return 1;
            try
            {
                // The first battery isn't always BAT0; many laptops have only BAT1.
                string? level = Directory.EnumerateFileSystemEntries(supplies, "BAT*").Order(StringComparer.Ordinal)
                    .Select(battery => Path.Combine(battery, "capacity")).FirstOrDefault(File.Exists);
                return level is null ? 1 : int.Parse(File.ReadAllText(level), CultureInfo.InvariantCulture) / 100f;
            }
            catch (Exception e) when (e is IOException or FormatException)
            {
                return 1;
            }
        }
    }

    public static int MemoryMb => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int GraphicsMemoryMb => HardwareInfo.GraphicsMemoryMb;

    public static string GraphicsName => Gl.Renderer;

    public static int Processors => Environment.ProcessorCount;

    public static string ProcessorName => HardwareInfo.ProcessorName;

    public static int ProcessorMhz => HardwareInfo.ProcessorMhz;

    /// <summary>The device's model name as its manufacturer gives it.</summary>
    public static string Model => HardwareInfo.Model;

    /// <summary>Name and version of the operating system.</summary>
    public static string System => RuntimeInformation.OSDescription;

    /// <summary>The folder for everything that the game stores for this user.</summary>
    public static string DataFolder => State.DataFolder;

    /// <summary>The folder in which the game saves photos.</summary>
    public static string PictureFolder =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } pictures
            ? pictures : DataFolder, "Ardo");

    public static string Clipboard
    {
        get => State.Window?.Clipboard ?? State.Clipboard;
        set
        {
            State.Clipboard = value;
            if (State.Window is { } window)
                window.Clipboard = value;
        }
    }

    /// <summary>Whether the screen is kept from going to sleep.</summary>
    public static bool KeepAwake { get => State.KeepAwake.On; set => State.KeepAwake.On = value; }

    public static bool VerticalSync
    {
        get => State.VerticalSync;
        set
        {
            State.VerticalSync = value;
            if (State.Window is { } window)
                window.VerticalSync = value;
        }
    }

    static DeviceState State => App.System<DeviceState>();

    /// <summary>
    /// Determines the free disk space for the game's files in the background. Calls <paramref name="answer"/> with the number of bytes in a later frame.
    /// </summary>
    public static void FreeSpace(Action<long> answer)
    {
        Loop loop = App.Loop;
        string folder = DataFolder;
        Task.Run(() =>
        {
            long free = 0;
            try
            {
                free = new DriveInfo(folder).AvailableFreeSpace;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
            {
                loop.Post(() => Log.Warning($"The free space is not known: {e.Message}"));
            }
            loop.Post(() => answer(free));
        });
    }

    /// <summary>Opens a web page in the system's browser. Addresses other than http and https are refused.</summary>
    public static void OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? page) || (page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning("Only web pages can be opened");
            return;
        }
        Open(page.AbsoluteUri);
    }

    /// <summary>Shows a folder in the system's file manager.</summary>
    public static void OpenFolder(string path)
    {
        if (Directory.Exists(path)) Open(path);
    }

    static void Open(string target)
    {
        try
        {
            using Process? program = Process.Start(OperatingSystem.IsWindows()
                ? new ProcessStartInfo(target) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [target]));
        }
        catch (Win32Exception e)
        {
            Log.Warning($"No program could be started for {target}: {e.Message}");
        }
    }

    /// <summary>
    /// Returns the full path of a file in a folder, or null if the name leads outside the folder. Use it for names that come from a server or a user.
    /// </summary>
    public static string? PathWithin(string folder, string name)
    {
        if (name.Contains('\0'))
            return null;
        string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        string path = Path.GetFullPath(Path.Combine(root, name.Replace('\\', '/')));
        return path.StartsWith(root, StringComparison.Ordinal) && path.Length > root.Length ? path : null;
    }
}
