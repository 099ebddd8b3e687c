/*
 * Holds the display awake while On is true. The setter acts only when the value changes and a
 * window exists: on Windows it sets a state for the calling thread, elsewhere it starts or kills a
 * child process that holds the screen for as long as it lives. StartHelper picks the command for
 * the system, Start launches it and stores it in m_helper, and StopHelper ends it from there.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Keeps the screen from going to sleep. On systems other than Windows this is done by a helper process, which ends together with the game.</summary>
sealed partial class KeepAwake
{
    const uint Continuous = 0x80000000, DisplayRequired = 2;

    Process? m_helper;
    bool m_on;

    public bool On
    {
        get => m_on;
        set
        {
            if (m_on == value)
                return;
            m_on = value;
            if (App.System<DeviceState>().Window == null)
                return;
            // Continuous makes the request last until the next call, and Continuous alone clears
            // it. The state belongs to the calling thread, so both calls must come from the same
            // one.
            if (OperatingSystem.IsWindows())
                _ = SetThreadExecutionState(value ? Continuous | DisplayRequired : Continuous);
            else if (value)
                StartHelper();
            else
                StopHelper();
        }
    }

    void StartHelper()
    {
        string id = Environment.ProcessId.ToString(CultureInfo.InvariantCulture);
        // The inhibitor commands hold the screen while the command they wrap is running. tail ends
        // once the game's process is gone, so the hold is released even after a crash.
        string[] waitForEnd = ["tail", "--pid=" + id, "-f", "/dev/null"];
        // GNOME locks the screen by its own rules and ignores systemd-inhibit.
        bool isGnome = Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP")?.Contains("GNOME", StringComparison.Ordinal) == true;
        // caffeinate watches the game's id itself. If gnome-session-inhibit is missing, Start
        // returns false and systemd-inhibit is tried next.
        bool started = OperatingSystem.IsMacOS() ? Start("caffeinate", ["-d", "-w", id])
            : (isGnome && Start("gnome-session-inhibit", ["--app-id", "Ardo", "--reason", "A game is running", "--inhibit", "idle", .. waitForEnd]))
                || Start("systemd-inhibit", ["--what=idle", "--who=Ardo", "--why=A game is running", .. waitForEnd]);
        if (!started)
            Log.Info("The screen may go to sleep: the system offers no way to hold it off.");
    }

    /// <summary>Returns false if the command doesn't exist.</summary>
    bool Start(string command, string[] arguments)
    {
        try
        {
            m_helper = Process.Start(new ProcessStartInfo(command, arguments) { RedirectStandardError = true, RedirectStandardOutput = true });
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    void StopHelper()
    {
        // The inhibitor runs tail as a child, which could live on if only the parent were killed.
        if (m_helper is { HasExited: false })
            m_helper.Kill(entireProcessTree: true);
        m_helper?.Dispose();
        m_helper = null;
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);
}
