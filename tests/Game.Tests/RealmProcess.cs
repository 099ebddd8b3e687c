using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Ardo.Realm;

namespace Ardo;

/// <summary>A realm in a process of its own, which dies without a word.</summary>
sealed class RealmProcess : IDisposable
{
    readonly Process m_process;

    public RealmProcess(RealmSettings settings)
    {
        string[] ports = [.. new[] { settings.GamePort, settings.WebPort }.Select(port => (port == 0 ? FreePort() : port).ToString())];
        ProcessStartInfo start = new("dotnet", [typeof(LocalRealm).Assembly.Location, settings.ContentFolder, .. ports]) { RedirectStandardOutput = true };
        start.Environment["ARDO_REALM_DATA"] = settings.DataFolder;
        m_process = Process.Start(start)!;
        Assert.StartsWith("The realm listens", m_process.StandardOutput.ReadLine());
    }

    public void Dispose()
    {
        m_process.Kill();
        m_process.WaitForExit();
    }

    static int FreePort()
    {
        using TcpListener free = new(IPAddress.Loopback, 0);
        free.Start();
        return ((IPEndPoint)free.LocalEndpoint).Port;
    }
}
