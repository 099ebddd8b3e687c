using System.Net;
using System.Net.Sockets;

namespace Ardo.Host;

/// <summary>Web servers for tests, each on a port of its own.</summary>
public static class LocalWebServers
{
    /// <summary>Starts a listener on a free port.</summary>
    public static HttpListener Listen(out string address)
    {
        while (true)
        {
            using (TcpListener free = new(IPAddress.Loopback, 0))
            {
                free.Start();
                address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
            }
            HttpListener listener = new();
            listener.Prefixes.Add(address);
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException)
            {
                // somebody else was quicker to take the port
            }
        }
    }
}
