using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Runtime.InteropServices;
using Ardo.Realm.Accounts;

namespace Ardo.Realm;

/// <summary>
/// The realm of this machine in a process of its own. The first game starts it, later ones share it, and it ends after the last of them:
/// no game that closes or crashes takes it away from the others. Should it die itself, the next game that notices starts it again where it was,
/// and the others find it there when they reconnect.
/// </summary>
public sealed class SharedRealm : IDisposable
{
    /// <summary>Tells the realm's program to run as long as a game does.</summary>
    internal const string Mode = "--for-games";

    private static readonly TimeSpan s_look = TimeSpan.FromSeconds(1);

    private readonly RealmSettings m_settings;
    private readonly Guest m_guest;
    private readonly ManualResetEventSlim m_left = new();
    private readonly Thread m_watch;

    private SharedRealm(RealmSettings settings, Guest guest, int[] ports, int processId)
    {
        ProcessId = processId;
        m_settings = settings with { GamePort = ports[0], WebPort = ports[1] };
        m_guest = guest;
        Address = new(IPAddress.Loopback.ToString(), ports[0], ports[1], PacketKey.Load(settings.DataFolder));
        m_watch = new(Watch) { Name = "Realm watch", IsBackground = true };
        m_watch.Start();
    }

    public RealmAddress Address { get; }

    /// <summary>The process that was started for this game; it runs the realm if none did before.</summary>
    internal int ProcessId { get; }

    /// <summary>Starts the realm, or joins the one that runs with the same data.</summary>
    /// <exception cref="StoreException">It can't run; the message tells the player why, and what to do.</exception>
    public static SharedRealm Join(RealmSettings settings)
    {
        Guest guest = Guest.Enter(settings.DataFolder);
        try
        {
            // Where one runs already, the new process only says so.
            int processId = Run(settings);
            int[]? ports = null;
            // One that was about to end hides for a moment before it sees the new guest.
            for (int attempt = 0; attempt < 50 && (ports = DataLock.ReadPorts(settings.DataFolder)) is null; attempt++)
                Thread.Sleep(100);
            return new(settings, guest, ports ?? throw new StoreException("The realm has ended at once. Please start the game again."), processId);
        }
        catch
        {
            guest.Dispose();
            throw;
        }
    }

    public void Dispose()
    {
        m_left.Set();
        m_watch.Join();
        m_guest.Dispose();
        m_left.Dispose();
    }

    private void Watch()
    {
        while (!m_left.Wait(s_look))
        {
            if (DataLock.IsHeld(m_settings.DataFolder))
                continue;
            try
            {
                Run(m_settings);
            }
            catch (StoreException e)
            {
                Net.GameServer.Log(e.Message);
            }
        }
    }

    private static int Run(RealmSettings settings)
    {
        string program = typeof(SharedRealm).Assembly.Location;
        // The runtime that runs the game lies beside the command that runs programs.
        string command = Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../..", OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"));
        ProcessStartInfo start = new(File.Exists(command) ? command : "dotnet", [program, Mode, settings.ContentFolder, $"{settings.GamePort}", $"{settings.WebPort}"]) { RedirectStandardOutput = true, CreateNoWindow = true };
        start.Environment["ARDO_REALM_DATA"] = settings.DataFolder;
        try
        {
            using Process process = Process.Start(start)!;
            string? line = process.StandardOutput.ReadLine();
            if (line?.Contains(Program.Listening, StringComparison.Ordinal) != true)
                throw new StoreException(line ?? "The realm can't be started.");
            return process.Id;
        }
        catch (Win32Exception e)
        {
            throw new StoreException($"The realm can't be started: {e.Message}", e);
        }
    }
}
