using System.Collections.Specialized;
using System.Globalization;
using System.Net;
using System.Text;
using System.Web;
using Ardo.Lobby;
using Ardo.Ui;
using ardo_msg;
using result_code;

namespace Ardo.DevTools;

/// <summary>
/// Lets a load test control this client by HTTP: "http://localhost:10001/?cmd=login&amp;id=…" and similar commands, one at a time. A command is answered when
/// the game server has responded to it. The first command that fails stops the service, so that no test goes on with a client in an unknown state.
/// </summary>
public sealed partial class JmeterManager : AutoSingletonMB<JmeterManager>
{
    const string SECRET = "pw";

    /// <summary>Whether the login came from the load test instead of a person.</summary>
    static bool JmeterOnline;

    HttpListener? Listener;
    volatile HttpListenerContext? Context;
    bool m_bWaiting;
    Id_e AckId;
    ResultCode_e AckResult;

    /// <summary>The host name to listen on. The default accepts requests only from this machine.</summary>
    public static string ListenHost { get; set; } = "localhost";

    public static int listen_port { get; set; } = 10001;

    /// <summary>Whether a command would be lost now, because the client changes scenes or waits for a response.</summary>
    static bool IsBusy => SceneManager.Instance is { IsChanging: true } or { p_bFade: true } || UIManager.Instance?.IsWaiting() == true
        || LobbyManager.Instance is { p_eCurrentState: LobbyManager.eSTATE._BEGIN };

    protected override void Start()
    {
        JmeterOnline = false;
        log($"listen port: {listen_port}");
        try
        {
            Listener = new HttpListener();
            Listener.Prefixes.Add($"http://{ListenHost}:{listen_port}/");
            Listener.Start();
            log("Start");
            Net.NetworkManager.Instance?.Logger?.Inserted.Add(preprocess_packet);
            Net.NetworkManager.Instance?.Logger?.Inserted.Add(preprocess_packet_quest);
            Net.NetworkManager.Instance?.Logger?.Inserted.Add(process_ack);
            Wait();
        }
        catch (HttpListenerException e)
        {
            log(e.Message);
            Listener = null;
        }
    }

    protected override void Update()
    {
        if (Context is not { } context || m_bWaiting || Listener is null || IsBusy) return;
        if (context.Request.Url?.AbsolutePath == "/favicon.ico")
        {
            context.Response.StatusCode = (int)HttpStatusCode.NotFound;
            context.Response.Close();
            Wait();
            return;
        }
        NameValueCollection query = HttpUtility.ParseQueryString(context.Request.Url?.Query ?? "");
        try
        {
            string command = query["cmd"] ?? throw new InvalidOperationException("cmd is empty");
            log($"cmd: {command}");
            AckId = s_handlers.TryGetValue(command, out Func<NameValueCollection, Id_e>? run)
                ? run(query) : throw new InvalidOperationException("query handler is empty");
            m_bWaiting = AckId != 0;
            if (!m_bWaiting) send_response("");
        }
        catch (Exception e) when (e is InvalidOperationException or FormatException or OverflowException)
        {
            Fail(e.Message);
        }
    }

    protected override void OnQuit()
    {
        Listener?.Close();
        Listener = null;
        base.OnQuit();
    }

    static string Parameter(NameValueCollection query, string key) =>
        query[key] is { Length: > 0 } value ? value : throw new InvalidOperationException($"{key} is empty");

    /// <summary>Logs a message, also to a file below the working directory.</summary>
    static void log(string message)
    {
        Debug.Log(message);
        string folder = Directory.CreateDirectory("test_log").FullName;
        File.AppendAllText(Path.Combine(folder, $"{listen_port}.log"),
            string.Create(CultureInfo.InvariantCulture, $"[{Clock.Now:yyyy-MM-dd HH:mm:ss}] {message}\n"));
    }

    /// <summary>Waits for the next request in the background; Update handles it.</summary>
    void Wait()
    {
        (Context, AckId, AckResult, m_bWaiting) = (null, 0, 0, false);
        Listener?.GetContextAsync().ContinueWith(got => Context = got.IsCompletedSuccessfully ? got.Result : null, TaskScheduler.Default);
    }

    void process_ack(PacketLogger.LogInfo info)
    {
        if (!m_bWaiting || info.ePacketType != PacketLogger.ePACKET_TYPE.Receive || info.nPacketId != AckId) return;
        AckResult = info.eResultCode;
        log($"ack: {AckId} {AckResult}");
        // The server is still closing this account's previous session; another login response follows.
        if (AckResult == ResultCode_e.FRONT_DOUBLE_LOGIN_AUTH) return;
        if (AckResult == 0) send_response("");
        else Fail($"result code {AckResult}");
    }

    void Fail(string error)
    {
        log(error);
        send_response(error);
        Listener?.Close();
        Listener = null;
    }

    /// <summary>Answers the current request with its parameters, except for the password, and the result.</summary>
    void send_response(string error)
    {
        if (Context is not { } context) return;
        StringBuilder body = new();
        foreach (string part in (context.Request.Url?.Query ?? "").TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries))
            if (!HttpUtility.UrlDecode(part.Split('=')[0]).Equals(SECRET, StringComparison.OrdinalIgnoreCase))
                body.Append(HttpUtility.UrlDecode(part)).Append('\n');
        if (AckId != 0) body.Append(CultureInfo.InvariantCulture, $"ack id: {AckId}\n");
        if (error != "" && AckResult != 0) body.Append(CultureInfo.InvariantCulture, $"ack result code: {AckResult}\n");
        if (error != "") body.Append(error).Append('\n');
        context.Response.StatusCode = (int)(error == "" ? HttpStatusCode.OK : HttpStatusCode.InternalServerError);
        context.Response.Close(Encoding.UTF8.GetBytes(body.ToString()), willBlock: false);
        if (error == "") Wait();
    }
}
