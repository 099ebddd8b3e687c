using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Runtime.InteropServices;
using Ardo.Wire;

namespace Ardo.Realm;

/// <summary>
/// The realm of this machine in a process of its own. The first game starts it, later ones share it, and it ends after the last of them:
/// no game that closes or crashes takes it away from the others. Should it die itself, the next game that looks for it starts it again.
/// </summary>
public sealed class SharedRealm : IDisposable
{
    /// <summary>Tells the realm's program to run as long as a game does.</summary>
    internal const string Mode = "--for-games";

    /// <summary>Lets it take developers' commands, where the build can.</summary>
    internal const string ForDevelopers = "--developer";

    static readonly TimeSpan s_farewell = TimeSpan.FromSeconds(3);

    readonly RealmSettings m_settings;
    LockFile m_guest;

    SharedRealm(RealmSettings settings, LockFile guest) => (m_settings, m_guest) = (settings, guest);

    /// <summary>Where it was found last.</summary>
    public RealmAddress Address { get; private set; } = null!;

    /// <summary>The process that was started last for this game; it runs the realm if none did before.</summary>
    internal int ProcessId { get; private set; }

    /// <summary>Starts the realm, or joins the one that runs with the same data.</summary>
    /// <exception cref="StoreException">It can't run; the message tells the player why, and what to do.</exception>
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

    /// <summary>Starts the realm again if it has died; it may listen elsewhere then.</summary>
    /// <exception cref="StoreException">It can't run; the message tells the player why, and what to do.</exception>
    public RealmAddress Find()
    {
        RealmAddress found = FindAny();
        if (DataLock.IsOwnVersion(m_settings.DataFolder))
            return Address = found;
        // Its last game may have ended just now, and then it ends as well, if nobody new is there.
        m_guest.Dispose();
        SpinWait.SpinUntil(() => DataLock.ReadPorts(m_settings.DataFolder) is null, s_farewell);
        m_guest = Enter(m_settings.DataFolder);
        found = FindAny();
        return DataLock.IsOwnVersion(m_settings.DataFolder) ? Address = found
            : throw new StoreException("Another version of the game is still open. Close all of its windows, and start this one again.");
    }

    RealmAddress FindAny()
    {
        // Where one runs already, the new process only says so.
        ProcessId = Run(m_settings);
        // One that was about to end hides for a moment before it sees the new guest.
        for (int attempt = 0; attempt < 50; attempt++)
        {
            if (DataLock.ReadPorts(m_settings.DataFolder) is [int game, int web])
                return new(IPAddress.Loopback.ToString(), game, web, PacketKey.Load(m_settings.DataFolder));
            Thread.Sleep(100);
        }
        throw new StoreException("The realm has ended at once. Please start the game again.");
    }

    public void Dispose() => m_guest.Dispose();

    /// <summary>Whether any game needs the realm of a folder.</summary>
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
        // The runtime that runs the game lies beside the command that runs programs.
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
