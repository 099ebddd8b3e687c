/*
 * Checks how the account downloads its server list over HTTP, from a real LocalRealm, from a
 * portal that sends rubbish and from one with incomplete rows. Change points LaunchSettings.Server
 * at the test's own address, Download then runs the request on the game loop, and the tests
 * inspect the result and Account.Acceess.server_list.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Ardo.Data;
using Ardo.Realm;
using Ardo.Ui;

namespace Ardo.Net;

/// <summary>The client with a real local realm.</summary>
public sealed class ServerListTests : GameHost
{
    static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    [Fact]
    public void FromTheServerListToTheCharacters()
    {
        string folder = Directory.CreateTempSubdirectory("ardo-realm").FullName;
        // Port 0 lets the system pick free ports, so the addresses are read from realm.Address
        // after the start.
        RealmSettings settings = new() { DataFolder = folder, ContentFolder = folder, GamePort = 0, WebPort = 0, Data = new() };
        // Started on another thread, since the realm must not wait for the client's game loop.
        using LocalRealm realm = Result(Task.Run(() => LocalRealm.Start(settings)));
        using Change server = new(realm.Address.PatchUrl);
        Assert.True(Download(bForceNew: true));
        ServerInfo first = Assert.Single(Account.Acceess.server_list);
        Assert.Equal((ushort)realm.Address.GamePort, first.ServerPort);
        // Without bForceNew a list that is already present is kept, and the result is false
        // because nothing was downloaded.
        Assert.False(Download(bForceNew: false), "the list is there");
    }

    /// <summary>An invalid server list is requested a second time. Special characters in the account's name can't add parameters to the request.</summary>
    [Fact]
    public void ABrokenListIsAskedForOnceMore()
    {
        using TcpListener portal = new(IPAddress.Loopback, 0);
        portal.Start();
        List<string> requests = [];
        _ = Task.Run(async () =>
        {
            while (true)
            {
                using TcpClient client = await portal.AcceptTcpClientAsync();
                using StreamReader reader = new(client.GetStream());
                string request = (await reader.ReadLineAsync())!;
                // Reads past the request's headers up to the empty line that ends them, or to the
                // end of the stream.
                while (await reader.ReadLineAsync() is { Length: > 0 })
                {
                }
                // Other requests get the same reply but aren't counted.
                if (request.Contains("portal")) requests.Add(request);
                // The status is 200 and the length fits the six characters, so the failure comes
                // from the content, which isn't JSON.
                await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes("HTTP/1.1 200 OK\r\nContent-Length: 6\r\nConnection: close\r\n\r\n<html>"));
            }
        });
        using Change server = new($"http://127.0.0.1:{((IPEndPoint)portal.LocalEndpoint).Port}/");
        Account.LastConnection.strId = "a&ptype=9";
        Assert.False(Download(bForceNew: true));
        // The name's "&" becomes %26 and its "=" becomes %3D, so ptype=9 stays inside pid and the
        // real ptype remains 1. Two equal lines mean one repetition and no third attempt.
        Assert.Equal(["GET /portal/?pid=a%26ptype%3D9&ptype=1 HTTP/1.1", "GET /portal/?pid=a%26ptype%3D9&ptype=1 HTTP/1.1"], requests);
        Assert.False(UIManager.Instance!.IsWaitReceive());
    }

    [Fact]
    public void ARowThatSaysNothingHidesNoOtherServer()
    {
        using PatchServer portal = new();
        // One row is null and one has no ServerName. Both are dropped, and neither they nor the
        // null in server_pc may stop Lantern from being listed.
        portal.Files["portal/"] = Encoding.UTF8.GetBytes("""
            {"server_list":[null,{"ServerSeq":3,"GroupName":null},{"ServerSeq":4,"ServerName":"Lantern","GroupName":"Vale"}],"server_pc":[null]}
            """);
        using Change server = new(portal.Address);
        Assert.True(Download(bForceNew: true));
        Assert.Equal(["Lantern"], Account.Acceess.server_list.Select(row => row.ServerName));
    }

    bool Download(bool bForceNew)
    {
        Task<bool>? task = null;
        // The download is started by the game loop, so task stays null until a frame has run the
        // posted action. The pattern below covers that time as well.
        App.Post(() => task = Account.DownloadServerList(bForceNew));
        Until(() => task is { IsCompleted: true }, live: true);
        return task!.Result;
    }

    /// <summary>Changes the server's address for the duration of a test.</summary>
    sealed class Change : IDisposable
    {
        public Change(string address) => LaunchSettings.Server = address;

        /// <summary>
        /// Restores the empty setting even when an assertion fails, as the tests hold this object
        /// with using.
        /// </summary>
        public void Dispose() => LaunchSettings.Server = "";
    }
}
