/*
 * Downloads from a small web server inside the test process and checks the data, the progress and
 * the error texts. The constructor starts the listener and the `Serve` loop, which answers by
 * path: "/missing" gives a 404, "/broken" cuts the connection, and other paths deliver 300,000
 * zero bytes.
 */
using System.Net;
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class WebTests : TestHost
{
    readonly HttpListener m_server;
    readonly string m_address;

    // Nobody listens at this proxy, so the tests would fail if servers on this computer were asked through it.
    static WebTests() => HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1", BypassOnLocal: false, ["invalid"]);

    public WebTests()
    {
        m_server = LocalWebServers.Listen(out m_address);
        // Not awaited, because the loop has to answer while the test itself waits for its
        // download.
        _ = Serve();
    }

    [Fact]
    public void FilesComeWithTheirProgress()
    {
        List<float> progress = [];
        string file = Path.Combine(Device.DataFolder, "deep", "file");
        WebAnswer whole = Result(Web.Get(m_address + "data")), toFile = Result(Web.Get(m_address + "data", file, progress.Add));
        Step();
        Assert.Equal((300_000, null, null), (whole.Bytes!.Length, whole.Error, toFile.Error));
        Assert.Equal(whole.Bytes, File.ReadAllBytes(file));
        Assert.Equal(1, progress[^1]);
        // Equal to its own sorted copy means that the progress never goes back.
        Assert.Equal(progress.Order(), progress);
    }

    [Theory]
    [InlineData("missing", "404")]
    [InlineData("broken", "Unable to read data")]
    [InlineData("http://no.such.host.invalid/", "Cannot resolve destination host")]
    [InlineData("://", "Malformed URL")]
    public void FailuresAreTold(string path, string error)
    {
        // A path with a colon is used as a whole address; others are appended to that of the local
        // server.
        WebAnswer answer = Result(Web.Get(path.Contains(':') ? path : m_address + path));
        Assert.Contains(error, answer.Error, StringComparison.Ordinal);
    }

    async Task Serve()
    {
        while (m_server.IsListening)
        {
            HttpListenerContext request = await m_server.GetContextAsync().ConfigureAwait(false);
            string path = request.Request.Url!.AbsolutePath;
            request.Response.StatusCode = path == "/missing" ? 404 : 200;
            request.Response.ContentLength64 = path == "/missing" ? 0 : 300_000;
            // The headers announce 300,000 bytes, but the connection is dropped without sending
            // them.
            if (path == "/broken")
                request.Response.Abort();
            else
                request.Response.Close(path == "/missing" ? [] : new byte[300_000], willBlock: false);
        }
    }
}
