using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ardo.Realm.Web;

/// <summary>A small web server for the files of the patch server and for the server list.</summary>
public sealed class WebServer : IDisposable
{
    const int Parcel = 64 * 1024;

    /// <summary>
    /// Maximum number of open connections. This is far more than the clients on one computer need. Each connection uses one or two of the file handles of the
    /// process, whose number is limited.
    /// </summary>
    const int MaxVisitors = 64;

    readonly List<WebConnection> m_webConnections = [];
    readonly TcpListener m_listener;
    readonly string m_root;
    readonly ServerList m_servers;

    volatile bool m_ended;

    public WebServer(RealmSettings settings, GameServer game)
    {
        m_root = Path.GetFullPath(Path.Combine(settings.ContentFolder.Length > 0 ? settings.ContentFolder : settings.DataFolder, "patch"))
            + Path.DirectorySeparatorChar;
        m_servers = new(settings, game);
        // Builds the list once, so that all assemblies for it are loaded now. Later, after a flood of connections, there may be no free file handle to load
        // them.
        _ = m_servers.ToJson();
        m_listener = new(IPAddress.Loopback, settings.WebPort);
        m_listener.Start();
        _ = AcceptLoop.RunAsync(m_listener.AcceptTcpClientAsync, client => _ = ServeAsync(client), () => m_ended);
    }

    /// <summary>Connections on which nothing was read or written for this long are closed.</summary>
    internal TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>Number of open connections.</summary>
    internal int Visitors
    {
        get
        {
            lock (m_webConnections)
                return m_webConnections.Count;
        }
    }

    public int Port => ((IPEndPoint)m_listener.LocalEndpoint).Port;

    /// <summary>Stops accepting connections, and answers no further requests on the open ones.</summary>
    public void Dispose()
    {
        m_ended = true;
        m_listener.Dispose();
    }

    async Task ServeAsync(TcpClient client)
    {
        using WebConnection webConnection = new(client, () => Patience);
        Admit(webConnection);
        try
        {
            while (await webConnection.ReadHeadAsync() is { } head && !m_ended && await AnswerAsync(webConnection, head))
            {
            }
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
        {
            // The client has disconnected, perhaps in the middle of a file, or its connection was closed to make room for another one.
        }
        finally
        {
            lock (m_webConnections)
                m_webConnections.Remove(webConnection);
        }
    }

    /// <summary>
    /// Adds a connection. If there are too many, the one that has been inactive longest is closed. The choice can't depend on IP addresses, since all clients
    /// on this computer have the same one.
    /// </summary>
    void Admit(WebConnection webConnection)
    {
        lock (m_webConnections)
        {
            if (m_webConnections.Count >= MaxVisitors && m_webConnections.MinBy(other => other.HeardAt) is { } silent)
            {
                m_webConnections.Remove(silent);
                silent.Dispose();
            }
            m_webConnections.Add(webConnection);
        }
    }

    /// <summary>Answers one request. Returns false if the connection has to be closed.</summary>
    async Task<bool> AnswerAsync(WebConnection webConnection, string head)
    {
        string[] lines = head.Split("\r\n");
        string[] request = lines[0].Split(' ');
        if (request.Length != 3 || request[0] is not ("GET" or "HEAD"))
        {
            await SendAsync(webConnection, "405 Method Not Allowed", "text/plain", new MemoryStream(), false);
            return false;
        }
        bool body = request[0] == "GET";
        string path = request[1].Split('?', 2)[0];
        if (path.TrimEnd('/') == "/portal")
        {
            string list = await Task.Run(m_servers.ToJson);
            await SendAsync(webConnection, "200 OK", "application/json; charset=utf-8", new MemoryStream(Encoding.UTF8.GetBytes(list)), body);
        }
        else if (Find(path) is { } file)
        {
            await using FileStream content = File.OpenRead(file);
            await SendAsync(webConnection, "200 OK", "application/octet-stream", content, body);
        }
        else
        {
            await SendAsync(webConnection, "404 Not Found", "text/plain", new MemoryStream("not found"u8.ToArray()), body);
        }
        return !Array.Exists(lines, l => l.Equals("Connection: close", StringComparison.OrdinalIgnoreCase));
    }

    // Returns the full path of a requested file; null for files outside the patch folder.
    string? Find(string path)
    {
        string name = Uri.UnescapeDataString(path).TrimStart('/');
        if (name.Contains('\0'))
            return null;
        string file = Path.GetFullPath(Path.Combine(m_root, name));
        return file.StartsWith(m_root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }

    static async Task SendAsync(WebConnection webConnection, string status, string type, Stream content, bool body)
    {
        string head = $"HTTP/1.1 {status}\r\nContent-Type: {type}\r\nContent-Length: {content.Length}\r\nCache-Control: no-store\r\n\r\n";
        await webConnection.WriteAsync(Encoding.ASCII.GetBytes(head));
        byte[] part = new byte[body ? Math.Min(content.Length, Parcel) : 0];
        for (int count; part.Length > 0 && (count = await content.ReadAsync(part)) > 0;)
            await webConnection.WriteAsync(part.AsMemory(0, count));
    }
}
