using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Runtime.InteropServices;
using Ardo.Wire;

namespace Ardo.Realm;

/// <summary>
/// The server in a process of its own, which all clients on this computer share. The first client starts the server, and it ends after the last client has
/// closed. If it has crashed, the next client that needs it starts it again.
/// </summary>
public sealed class SharedRealm : IDisposable
{
    /// <summary>Argument of the server's program: run as long as any client is running.</summary>
    internal const string Mode = "--for-games";

    /// <summary>Argument of the realm's program: enable developer commands, if the build supports them.</summary>
    internal const string ForDevelopers = "--developer";

    static readonly TimeSpan s_farewell = TimeSpan.FromSeconds(3);

    readonly RealmSettings m_settings;

    // Identifies the program and the content with which this client was started. It doesn't change when a new build is made while the client is open.
    readonly string m_version;
    LockFile m_guest;

    SharedRealm(RealmSettings settings, LockFile guest) =>
        (m_settings, m_version, m_guest) = (settings, DataLock.VersionOf(settings.ContentFolder), guest);

    /// <summary>The address at which the realm was last found.</summary>
    public RealmAddress Address { get; private set; } = null!;

    /// <summary>ID of the process that this client has started last. That process runs the server, unless another process was already running it.</summary>
    internal int ProcessId { get; private set; }

    /// <summary>Starts the realm, or joins the one that already runs with the same data.</summary>
    /// <exception cref="StoreException">The realm can't run; the message tells the player why, and what to do.</exception>
    public static SharedRealm Join(RealmSettings settings)
    {
        SharedRealm realm = new(settings, Enter(settings.DataFolder));
        try
        {
            realm.Find();
            return realm;
        }
        catch
        {
            realm.Dispose();
            throw;
        }
    }

    /// <summary>Returns the realm's address. If the realm has crashed, it is started again, possibly with other ports.</summary>
    /// <exception cref="StoreException">The realm can't run; the message tells the player why, and what to do.</exception>
    public RealmAddress Find()
    {
        RealmAddress found = FindAny();
        if (DataLock.IsVersion(m_settings.DataFolder, m_version))
            return Address = found;
        // A server of another version is running. If its last client has just closed, the server ends as soon as this client no longer counts as one of its
        // users.
        m_guest.Dispose();
        SpinWait.SpinUntil(() => DataLock.ReadPorts(m_settings.DataFolder) is null, s_farewell);
        m_guest = Enter(m_settings.DataFolder);
        found = FindAny();
        return DataLock.IsVersion(m_settings.DataFolder, m_version) ? Address = found
            : throw new StoreException("Another version of the game is still open. Close all of its windows, and start this one again.");
    }

    RealmAddress FindAny()
    {
        // If a server is running already, the new process only prints that and ends.
        ProcessId = Run(m_settings);
        // A server that was about to end hides its ports for a moment, until it notices this client.
        for (int attempt = 0; attempt < 50; attempt++)
        {
            if (DataLock.ReadPorts(m_settings.DataFolder) is [int game, int web])
                return new(IPAddress.Loopback.ToString(), game, web, PacketKey.Load(m_settings.DataFolder));
            Thread.Sleep(100);
        }
        throw new StoreException("The realm has ended at once. Please start the game again.");
    }

    public void Dispose() => m_guest.Dispose();

    /// <summary>Whether any client uses the realm of this data folder.</summary>
    internal static bool HasGames(string folder) => LockFile.IsAnyIn(GuestsOf(folder));

    static string GuestsOf(string folder) => Path.Combine(folder, "guests");

    static LockFile Enter(string folder)
    {
        try
        {
            return LockFile.Join(GuestsOf(folder));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw StoreException.Unwritable(folder, e);
        }
    }

    static int Run(RealmSettings settings)
    {
        string program = typeof(SharedRealm).Assembly.Location;
        // The dotnet command belongs to the same installation as the runtime of this process.
        string command = Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../..",
            OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"));
        string[] arguments = [program, Mode, settings.ContentFolder, $"{settings.GamePort}", $"{settings.WebPort}",
            .. settings.ForDevelopers ? [ForDevelopers] : Array.Empty<string>()];
        ProcessStartInfo start = new(File.Exists(command) ? command : "dotnet", arguments) { RedirectStandardOutput = true, CreateNoWindow = true };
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
