using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Runtime.InteropServices;
using Ardo.Realm.Accounts;

namespace Ardo.Realm;

/// <summary>
/// The realm of this machine in a process of its own. The first game starts it, later ones share it, and it ends after the last of them:
/// no game that closes or crashes takes it away from the others.
/// </summary>
public sealed class SharedRealm : IDisposable
{
    /// <summary>Tells the realm's program to run as long as a game does.</summary>
    internal const string Mode = "--for-games";

    private readonly Guest m_guest;

    private SharedRealm(Guest guest, RealmAddress address) => (m_guest, Address) = (guest, address);

    public RealmAddress Address { get; }

    /// <summary>Starts the realm, or joins the one that runs with the same data.</summary>
    /// <exception cref="StoreException">It can't run; the message tells the player why, and what to do.</exception>
    public static SharedRealm Join(RealmSettings settings)
    {
        Guest guest = Guest.Enter(settings.DataFolder);
        try
        {
            // Where one runs already, the new process only says so.
            Run(settings);
            int[] ports = DataLock.ReadPorts(settings.DataFolder) ?? throw new StoreException("The realm has ended at once. Please start the game again.");
            return new(guest, new(IPAddress.Loopback.ToString(), ports[0], ports[1], PacketKey.Load(settings.DataFolder)));
        }
        catch
        {
            guest.Dispose();
            throw;
        }
    }

    public void Dispose() => m_guest.Dispose();

    private static void Run(RealmSettings settings)
    {
        string program = typeof(SharedRealm).Assembly.Location;
        // The runtime that runs the game lies beside the command that runs programs.
        string command = Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../..", OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"));
        ProcessStartInfo start = new(File.Exists(command) ? command : "dotnet", [program, Mode, settings.ContentFolder]) { RedirectStandardOutput = true, CreateNoWindow = true };
        start.Environment["ARDO_REALM_DATA"] = settings.DataFolder;
        try
        {
            using Process process = Process.Start(start)!;
            string? line = process.StandardOutput.ReadLine();
            if (line?.Contains(Program.Listening, StringComparison.Ordinal) != true)
                throw new StoreException(line ?? "The realm can't be started.");
        }
        catch (Win32Exception e)
        {
            throw new StoreException($"The realm can't be started: {e.Message}", e);
        }
    }
}
