using Ardo.Wire;

namespace Ardo.Realm;

/// <summary>A lock held by the process that uses a data folder. A file in the folder tells other processes on which ports the realm listens.</summary>
public sealed class DataLock : IDisposable
{
    const int Attempts = 100;

    readonly LockFile m_lock;
    readonly string m_ports;

    DataLock(LockFile handle, string ports)
    {
        m_lock = handle;
        m_ports = ports;
    }

    /// <summary>Takes the lock. If another realm holds it, returns null and that realm's game port and web port.</summary>
    /// <exception cref="StoreException">The process that holds the lock doesn't answer, or the folder isn't writable.</exception>
    public static DataLock? TryTake(string folder, out int[] running)
    {
        running = [];
        for (int attempt = 0; ; attempt++)
        {
            try
            {
                if (LockFile.TryTake(Path.Combine(folder, "lock")) is { } handle)
                {
                    File.Delete(PortsOf(folder));
                    return new(handle, PortsOf(folder));
                }
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                throw StoreException.Unwritable(folder, e);
            }
            // The other process may still be starting or just ending, so try again.
            if (ReadPorts(folder) is { } ports)
            {
                running = ports;
                return null;
            }
            if (attempt == Attempts)
                throw new StoreException($"Another program holds {folder} and doesn't answer. End it, or restart the machine, and start again.");
            Thread.Sleep(100);
        }
    }

    /// <summary>The result of <see cref="VersionOf"/> at this realm's start. It is stored in the file with the ports.</summary>
    internal string Version { get; set; } = "";

    /// <summary>Returns a text that identifies the build of the program and the tables in the built content.</summary>
    internal static string VersionOf(string contentFolder) =>
        typeof(DataLock).Assembly.ManifestModule.ModuleVersionId.ToString("N") + GameData.ChecksumOf(contentFolder);

    /// <summary>Whether the realm that uses the folder was started with this version.</summary>
    internal static bool IsVersion(string folder, string version) => ReadWords(folder) is [_, _, var running] && running == version;

    /// <summary>Returns the game port and web port of the realm that uses the folder; null if there is none.</summary>
    public static int[]? ReadPorts(string folder) =>
        ReadWords(folder) is [var first, var second, ..] && ushort.TryParse(first, out ushort game) && ushort.TryParse(second, out ushort web)
            ? [game, web] : null;

    /// <exception cref="StoreException">The realm belongs to another user of this computer.</exception>
    static string[] ReadWords(string folder)
    {
        try
        {
            return File.ReadAllText(PortsOf(folder)).Split(' ');
        }
        catch (UnauthorizedAccessException e)
        {
            throw new StoreException($"Another user of this machine plays with the characters in {folder}. Close that game, and start this one again.", e);
        }
        catch (IOException)
        {
            return [];
        }
    }

    /// <summary>
    /// Writes the ports to a file that only this user can read. Another user could otherwise keep the file locked, so that clients wouldn't find the realm.
    /// </summary>
    public void Announce(int game, int web) => PrivateFile.Write(m_ports, $"{game} {web} {Version}");

    /// <summary>Deletes the file with the ports, so that no new client connects.</summary>
    public void Hide() => File.Delete(m_ports);

    public void Dispose()
    {
        Hide();
        m_lock.Dispose();
    }

    static string PortsOf(string folder) => Path.Combine(folder, "ports");
}
