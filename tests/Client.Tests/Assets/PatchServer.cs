/*
 * Answers patch requests over HTTP on a local port from data held in memory. Add builds a bundle
 * and lists it with its size and checksum, Serve takes one request after another, and Answer
 * chooses the content by the end of the path. Tests shape the answers through Files, Damaged,
 * Silent and BundleVersion and read Asked to see what was fetched. Version data and lists are
 * created for each request, so a change takes effect with the next one.
 */
using System.IO.Compression;
using System.Net;
using System.Text;
using Ardo.Assets;

namespace Ardo;

/// <summary>A local patch server whose files a test can change at any time.</summary>
sealed class PatchServer : IDisposable
{
    readonly HttpListener m_listener;

    public PatchServer()
    {
        m_listener = LocalWebServers.Listen(out string address);
        Address = address;
        // Runs until the first wait for a request and then continues beside the test until the
        // listener is closed.
        _ = Serve();
    }

    public string Address { get; }

    public ABFactoryList List { get; } = new() { GroupName = "ardo" };

    /// <summary>Number of requests for each bundle.</summary>
    public Dictionary<string, int> Asked { get; } = [];

    /// <summary>Number of damaged answers for each bundle, before the first valid one.</summary>
    public Dictionary<string, int> Damaged { get; } = [];

    /// <summary>Bundles for which requests are never answered.</summary>
    public HashSet<string> Silent { get; } = [];

    /// <summary>Additional files, by the end of their URL. They replace files that the server would create itself.</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    public string BundleVersion { get; set; } = "1.0.0";

    readonly Dictionary<string, byte[]> m_bundles = [];

    public void Add(string name, long revision = 1)
    {
        using MemoryStream zip = new();
        // The archive writes its directory only when it is disposed, so this block must end before
        // the bytes are taken; leaveOpen keeps the memory stream usable. For bundle/a.ardo the
        // entry is assets/bundle/a/note.txt with the text "bundle/a.ardo 1", so a new revision
        // also changes the content.
        using (ZipArchive archive = new(zip, ZipArchiveMode.Create, leaveOpen: true))
        using (Stream entry = archive.CreateEntry($"assets/{Path.ChangeExtension(name, null)}/note.txt").Open())
            entry.Write(Encoding.UTF8.GetBytes($"{name} {revision}"));
        m_bundles[name] = zip.ToArray();
        // Adding a name again replaces its entry, so the list names each bundle of PreData once,
        // with its latest revision.
        List.PreData.RemoveAll(data => data.AssetBundle == name);
        List.PreData.Add(new()
        {
            AssetBundle = name, Revision = revision, FileSize = zip.Length,
            CheckSum = ABFactoryHashKey.GenerateFromByte(System.Security.Cryptography.MD5.HashData(zip.ToArray())),
        });
    }

    public byte[] Bundle(string name) => m_bundles[name];

    async Task Serve()
    {
        while (m_listener.IsListening)
        {
            HttpListenerContext context;
            try
            {
                context = await m_listener.GetContextAsync();
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                // Closing the listener ends the pending wait with one of these exceptions, which
                // is the normal end of the loop.
                return;
            }
            byte[]? body = Answer(context.Request.Url!.AbsolutePath);
            // The response is neither written nor closed, so the client keeps waiting. Without
            // this line a silent bundle would be answered with 404.
            if (body == null && Silent.Any(context.Request.Url.AbsolutePath.Contains)) continue;
            context.Response.StatusCode = body == null ? 404 : 200;
            context.Response.OutputStream.Write(body ?? []);
            context.Response.Close();
        }
    }

    byte[]? Answer(string path)
    {
        // Files go first, so a test can replace even the version data or the lists. Requests
        // answered here are not counted in Asked.
        if (Files.Keys.FirstOrDefault(path.EndsWith) is { } file) return Files[file];
        if (path.EndsWith("build_version.json", StringComparison.Ordinal))
            return Text(new ABPatchBuildUpdateData { BuildVersion = "1.0.0", BundleVersion = BundleVersion });
        if (path.EndsWith("ABFactoryFileList.json", StringComparison.Ordinal)) return Text(Folders());
        if (path.EndsWith("PatchList.txt", StringComparison.Ordinal)) return Text(List);
        if (path.EndsWith("platformData", StringComparison.Ordinal)) return [1];
        // The bundle name is what follows /out/, so a path ending in /out/bundle/a.ardo gives
        // bundle/a.ardo.
        string name = path[(path.IndexOf("/out/", StringComparison.Ordinal) + 5)..];
        if (Silent.Contains(name)) return null;
        lock (Asked) Asked[name] = Asked.GetValueOrDefault(name) + 1;
        // Asked already includes this request. With Damaged at 9, requests 1 to 9 lose their last
        // byte and the tenth is whole. An unknown bundle is counted as well, but gives null and so
        // 404.
        return !m_bundles.TryGetValue(name, out byte[]? bundle) ? null : Asked[name] <= Damaged.GetValueOrDefault(name) ? bundle[..^1] : bundle;
    }

    static ABFactoryFileList Folders() => new()
    {
        Tags = ["first"],
        Groups = [new() { groupName = "ardo", GroupTags = [.. new[] { DownloadType.PRE_DOWNLOAD, DownloadType.PATCH_DOWNLOAD }.Select(type =>
            new ABFactoryListGroupTag { type = type, tags = [0] })] }],
    };

    static byte[] Text(object record) => Encoding.UTF8.GetBytes(Json.Write(record));

    public void Dispose() => m_listener.Close();
}
