using System.Text;
using Ardo.Ui;

namespace Ardo.Net;

// Downloads of short texts over HTTP.
public sealed partial class NetworkManager
{
    /// <summary>Downloads a text. After an error, calls the callback and returns the text of the server's error page; empty if there is none.</summary>
    public static async Task<string> WebRequestURL(string url, Action<string>? errorCallBack = null, CancellationToken cancellationToken = default)
    {
        WebAnswer answer = await Get(url, errorCallBack, cancellationToken);
        return Encoding.UTF8.GetString(answer.Bytes ?? []);
    }

    /// <summary>Downloads a text; empty after any error.</summary>
    public static async Task<string> WebRequestURL2(string url, Action<string>? errorCallBack = null, CancellationToken cancellationToken = default)
    {
        WebAnswer answer = await Get(url, errorCallBack, cancellationToken);
        return answer.Error is null ? Encoding.UTF8.GetString(answer.Bytes ?? []) : "";
    }

    static async Task<WebAnswer> Get(string url, Action<string>? errorCallBack, CancellationToken cancel)
    {
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        WebAnswer answer = await Web.Get(url, cancel: cancel);
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        if (answer.Error is not null) errorCallBack?.Invoke(answer.Error);
        return answer;
    }
}
