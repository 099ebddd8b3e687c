/*
 * Fetches an address in the background and returns the content, an error text or both. Get moves
 * the work to the thread pool, Fetch waits for the headers and picks memory or file as the target,
 * Copy streams the body there, and Explain turns exceptions into texts. The clients have no time
 * limit of their own. Instead, one token source linked to the caller's token runs through all
 * steps and cancels them after 30 seconds of silence.
 */
using System.Globalization;
using System.Net.Sockets;

namespace Ardo.Engine;

/// <summary>Downloads files over HTTP.</summary>
public static class Web
{
    static readonly HttpClient s_client = new() { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Used for servers on this computer, such as the local realm. It bypasses the proxy, which would look for them on its own computer.</summary>
    static readonly HttpClient s_localClient = new(new HttpClientHandler { UseProxy = false }) { Timeout = Timeout.InfiniteTimeSpan };

    static readonly TimeSpan s_longestSilence = TimeSpan.FromSeconds(30);

    /// <summary>
    /// Downloads an address into memory, or into a file if toFile is given. Errors are returned, never thrown. progress is called on the main thread with 0 to
    /// 1.
    /// </summary>
    public static Task<WebAnswer> Get(string address, string? toFile = null, Action<float>? progress = null, CancellationToken cancel = default)
    {
        // Read before the work moves to the pool, so progress is posted to the loop that was
        // current when the download was requested.
        Loop loop = App.Loop;
        Action<float>? report = progress == null ? null : part => loop.Post(() => progress(part));
        // The caller's token isn't passed here, since Task.Run could then return a cancelled task
        // that throws when awaited. Fetch observes the token and returns an error text instead.
        return Task.Run(() => Fetch(address, toFile, report, cancel), CancellationToken.None);
    }

    static async Task<WebAnswer> Fetch(string address, string? toFile, Action<float>? progress, CancellationToken cancel)
    {
        using CancellationTokenSource silence = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        // This first countdown covers connecting and receiving the headers.
        silence.CancelAfter(s_longestSilence);
        try
        {
            // Stands inside the try so that a malformed address becomes an error text, too.
            Uri uri = new(address);
            using HttpResponseMessage answer = await (uri.IsLoopback ? s_localClient : s_client)
                .GetAsync(uri, HttpCompletionOption.ResponseHeadersRead, silence.Token).ConfigureAwait(false);
            string? error = answer.IsSuccessStatusCode
                ? null : string.Create(CultureInfo.InvariantCulture, $"HTTP/{answer.Version} {(int)answer.StatusCode} {answer.ReasonPhrase}");
            using Stream body = await answer.Content.ReadAsStreamAsync(silence.Token).ConfigureAwait(false);
            // 0 stands for an unknown length, as in a chunked answer. Copy then reports no steps,
            // only the final 1.
            long length = answer.Content.Headers.ContentLength ?? 0;
            // The body of a failed request goes to memory even if a file is wanted, so an error
            // page doesn't overwrite that file.
            if (toFile == null || error != null)
            {
                using MemoryStream memory = new();
                await Copy(body, memory, length, progress, silence).ConfigureAwait(false);
                return new(memory.ToArray(), error);
            }
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(toFile))!);
            using FileStream file = File.Create(toFile);
            await Copy(body, file, length, progress, silence).ConfigureAwait(false);
            // Neither bytes nor an error: the content is in the file.
            return default;
        }
        catch (Exception e)
        {
            // The caller's token tells an abort from a timeout, since both can arrive as an
            // OperationCanceledException.
            return new(null, Explain(e, cancel));
        }
    }

    static async Task Copy(Stream from, Stream to, long length, Action<float>? progress, CancellationTokenSource silence)
    {
        byte[] buffer = new byte[1 << 16];
        long done = 0;
        int shown = 0;
        for (int count; (count = await from.ReadAsync(buffer, silence.Token).ConfigureAwait(false)) > 0;)
        {
            // Each block that arrives starts the 30 seconds anew, so a slow download may take any
            // time while data keeps coming. The write below falls under the same countdown.
            silence.CancelAfter(s_longestSilence);
            await to.WriteAsync(buffer.AsMemory(0, count), silence.Token).ConfigureAwait(false);
            done += count;
            // Reports only when the whole percentage grows, to spare the main thread a call per
            // block. After 65,536 of 1,000,000 bytes the division gives 6, so 0.06 is reported.
            if (length > 0 && (int)(done * 100 / length) is var percent && percent > shown)
                progress?.Invoke((shown = percent) / 100f);
        }
        // Completes the progress if the length was unknown or the body empty. Otherwise the loop
        // has already reported 1.
        if (shown < 100)
            progress?.Invoke(1);
    }

    // The patcher compares these texts, so they must not change.
    static string Explain(Exception e, CancellationToken cancel) => e switch
    {
        _ when cancel.IsCancellationRequested => "Request aborted",
        OperationCanceledException => "Request timeout",
        HttpRequestException { HttpRequestError: HttpRequestError.NameResolutionError } => "Cannot resolve destination host",
        HttpRequestException { InnerException: SocketException } => "Cannot connect to destination host",
        HttpRequestException or HttpIOException => "Unable to read data",
        UriFormatException or InvalidOperationException or NotSupportedException => "Malformed URL",
        IOException or UnauthorizedAccessException => $"Unable to write data: {e.Message}",
        _ => "Unknown Error",
    };
}
