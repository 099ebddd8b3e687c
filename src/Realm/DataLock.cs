using Ardo.Wire;

namespace Ardo.Realm;

/// <summary>Held by the one process that runs a realm's data; others read there where it listens.</summary>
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

    /// <summary>Takes the lock, or gives the game port and the web port of the realm that holds it.</summary>
    /// <exception cref="StoreException">Somebody holds it who says nothing, or nothing can be written there.</exception>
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
            // The other process may still be starting, or just ending.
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

    /// <summary>What tells one build of the realm from another.</summary>
    static string Version { get; } = typeof(DataLock).Assembly.ManifestModule.ModuleVersionId.ToString("N");

    /// <summary>Whether the realm that listens there is of the same version as this game.</summary>
    internal static bool IsOwnVersion(string folder) => ReadWords(folder) is [_, _, var version] && version == Version;

    /// <summary>Where the realm of a folder listens; null while none does.</summary>
    public static int[]? ReadPorts(string folder) =>
        ReadWords(folder) is [var first, var second, ..] && ushort.TryParse(first, out ushort game) && ushort.TryParse(second, out ushort web)
            ? [game, web] : null;

    /// <exception cref="StoreException">Another user's realm listens there, and only that user may read where.</exception>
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

    /// <summary>Whoever could read it could hold it, too, and keep games from finding the realm.</summary>
    public void Announce(int game, int web) => PrivateFile.Write(m_ports, $"{game} {web} {Version}");

    /// <summary>From now on nobody new finds the realm.</summary>
    public void Hide() => File.Delete(m_ports);

    public void Dispose()
    {
        Hide();
        m_lock.Dispose();
    }

    static string PortsOf(string folder) => Path.Combine(folder, "ports");
}
