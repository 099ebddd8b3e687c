using System.Net;
using System.Net.Sockets;

namespace Ardo.Host;

/// <summary>Starts web servers for tests on free ports.</summary>
public static class LocalWebServers
{
    /// <summary>Starts a listener on a free port and returns its address.</summary>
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
                // another program has taken the port meanwhile
            }
        }
    }
}
