using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Holds off the screen's sleep. The helpers that do it elsewhere than on Windows end by themselves with the game.</summary>
sealed partial class KeepAwake
{
    const uint Continuous = 0x80000000, DisplayRequired = 2;

    Process? _helper;
    bool _on;

    public bool On
    {
        get => _on;
        set
        {
            if (_on == value)
                return;
            _on = value;
            if (App.System<DeviceState>().Window == null)
                return;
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
        ProcessStartInfo start = OperatingSystem.IsMacOS()
            ? new("caffeinate", ["-d", "-w", id])
            : new("systemd-inhibit", ["--what=idle", "--who=Ardo", "--why=A game is running", "tail", "--pid=" + id, "-f", "/dev/null"]);
        (start.RedirectStandardError, start.RedirectStandardOutput) = (true, true);
        try
        {
            _helper = Process.Start(start);
        }
        catch (Win32Exception)
        {
            Log.Info("The screen may go to sleep: the system offers no way to hold it off.");
        }
    }

    void StopHelper()
    {
        if (_helper is { HasExited: false })
            _helper.Kill(entireProcessTree: true);
        _helper?.Dispose();
        _helper = null;
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);
}
