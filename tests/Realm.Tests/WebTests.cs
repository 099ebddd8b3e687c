using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Ardo.Realm.Web;
using Xunit;

namespace Ardo.Tests;

public class WebTests
{
    [Fact]
    public async Task Files_of_the_patch_tree_and_nothing_else_are_served()
    {
        using RealmHost host = new();
        Directory.CreateDirectory(Path.Combine(host.Settings.ContentFolder, "patch", "a b"));
        byte[] content = new byte[300_000];
        Random.Shared.NextBytes(content);
        File.WriteAllBytes(Path.Combine(host.Settings.ContentFolder, "patch", "a b", "one.ardo"), content);
        File.WriteAllText(Path.Combine(host.Settings.ContentFolder, "secret"), "x");
        using HttpClient web = new() { BaseAddress = new(host.Realm.Address.PatchUrl) };
        Assert.Equal(content, await web.GetByteArrayAsync("a%20b/one.ardo?v=3"));
        foreach (string path in new[] { "missing", "%2e%2e/secret", "..%2Fsecret", "%2Fetc%2Fpasswd", "a%20b", "one%00.ardo" })
            Assert.Equal(HttpStatusCode.NotFound, (await web.GetAsync(path)).StatusCode);
        Assert.Equal(HttpStatusCode.MethodNotAllowed, (await web.PostAsync("portal", null)).StatusCode);
    }

    /// <summary>
    /// Idle connections must not keep clients from downloading. Each uses a file handle, of which a process has a limited number. A limit per address doesn't
    /// help, since all clients of a machine have the same one.
    /// </summary>
    [Fact]
    public async Task Silent_visitors_make_room_for_a_game()
    {
        using RealmHost host = new();
        Directory.CreateDirectory(Path.Combine(host.Settings.ContentFolder, "patch"));
        File.WriteAllBytes(Path.Combine(host.Settings.ContentFolder, "patch", "large"), new byte[50_000_000]);
        using WebServer server = new(host.Settings, host.Realm.Game!) { Patience = TimeSpan.FromMinutes(2) };
        List<Socket> visitors = [];
        for (int i = 0; i < 100; i++)
        {
            visitors.Add(new(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 60_000 });
            visitors[i].Connect(IPAddress.Loopback, server.Port);
        }
        // The newest download is served to its end while others connect. The oldest connections have been closed.
        using HttpClient game = new(new SocketsHttpHandler { ConnectCallback = Connect }) { BaseAddress = new($"http://127.0.0.1:{server.Port}/") };
        await using (Stream download = await game.GetStreamAsync("large"))
        {
            for (int i = 0; i < 200; i++)
            {
                visitors.Add(new(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 60_000 });
                visitors[^1].Connect(IPAddress.Loopback, server.Port);
                await download.ReadExactlyAsync(new byte[200_000]);
            }
        }
        Assert.Equal(0, Take(visitors[0], 1));
        Assert.InRange(server.Visitors, 1, 64);
        Assert.Contains("server_list", await game.GetStringAsync("portal"), StringComparison.Ordinal);
        // Its connection would stay open for a minute.
        game.Dispose();
        visitors.ForEach(visitor => visitor.Dispose());

        // A client that doesn't read its download for a long time is disconnected, too.
        server.Patience = TimeSpan.FromMilliseconds(300);
        using Socket idler = new(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 60_000 };
        SpinWait.SpinUntil(() => server.Visitors == 0);
        idler.Connect(IPAddress.Loopback, server.Port);
        idler.Send("GET /large HTTP/1.1\r\n\r\n"u8);
        Assert.Equal(1, Take(idler, 1));
        SpinWait.SpinUntil(() => server.Visitors == 0);
        using HttpClient web = new() { BaseAddress = new($"http://127.0.0.1:{server.Port}/") };
        server.Patience = TimeSpan.FromMinutes(2);
        Assert.Equal(50_000_000, (await web.GetByteArrayAsync("large")).Length);

        // With a large buffer, which some systems allow, the client would have received half of the file before it reads it, and the server would see no
        // progress while others connect.
        static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancel)
        {
            Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { ReceiveBufferSize = 65_536 };
            await socket.ConnectAsync(context.DnsEndPoint, cancel);
            return new NetworkStream(socket, ownsSocket: true);
        }

        static int Take(Socket visitor, int most)
        {
            try
            {
                return visitor.Receive(new byte[most]);
            }
            catch (SocketException e) when (e.SocketErrorCode == SocketError.ConnectionReset)
            {
                return 0;
            }
        }
    }

    [Fact]
    public async Task The_server_list_tells_of_servers_but_of_nobodys_characters()
    {
        using RealmHost host = new();
        using HttpClient web = new();
        JsonElement list = JsonDocument.Parse(await web.GetStringAsync(host.Realm.Address.PortalUrl + "/?pid=anna&ptype=1")).RootElement;
        JsonElement server = list.GetProperty("server_list")[0];
        Assert.Equal((host.Realm.Address.GamePort, "R", "L"),
            (server.GetProperty("ServerPort").GetInt32(), server.GetProperty("ServerType").GetString(), server.GetProperty("Traffic").GetString()));
        Assert.Equal(0, list.GetProperty("server_pc").GetArrayLength());
    }
}
