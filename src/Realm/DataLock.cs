using System.Text;

namespace Ardo.Realm;

/// <summary>Held by the one process that runs a realm's data; others read there where it listens.</summary>
public sealed class DataLock : IDisposable
{
    private readonly FileStream m_lock;
    private readonly string m_ports;

    private DataLock(FileStream handle, string ports)
    {
        m_lock = handle;
        m_ports = ports;
    }

    /// <summary>Takes the lock, or gives the ports of the realm that holds it.</summary>
    public static DataLock? TryTake(string folder, out string running)
    {
        string ports = Path.Combine(folder, "ports");
        running = "";
        for (int attempt = 0; ; attempt++)
        {
            try
            {
                FileStream handle = new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                File.Delete(ports);
                return new(handle, ports);
            }
            catch (IOException) when (attempt < 50)
            {
                // The other process may still be starting, or just ending.
                if (File.Exists(ports) && File.ReadAllText(ports) is { Length: > 0 } text)
                {
                    running = text;
                    return null;
                }
                Thread.Sleep(100);
            }
        }
    }

    public void Announce(string ports)
    {
        // Written beside and moved, so that nobody reads half a line.
        File.WriteAllText(m_ports + ".new", ports, Encoding.ASCII);
        File.Move(m_ports + ".new", m_ports, true);
    }

    public void Dispose()
    {
        File.Delete(m_ports);
        m_lock.Dispose();
    }
}
