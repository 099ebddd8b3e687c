using System.Net;
using System.Text.Json;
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
