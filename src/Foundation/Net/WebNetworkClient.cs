/*
 * Requests one web address in a routine and hands the body, decoded as UTF-8, to the caller's
 * callback. GetDataFromWeb stores the callback and starts coGet, which ends by calling it, by
 * showing an error box that quits, or by quitting directly.
 */
using System.Text;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Net;

/// <summary>Downloads a text that the game can't start without. Retries after errors and finally offers to quit.</summary>
public sealed class WebNetworkClient : Component
{
    const int TRIES = 3, UNKNOWN_ERROR = 23592;
    const float PAUSE = 2;

    Action<string>? OnGetDataHandler;

    public void GetDataFromWeb(string strAdress, Action<string>? onGet)
    {
        OnGetDataHandler = onGet;
        StartRoutine(coGet(strAdress));
    }

    IEnumerator coGet(string address)
    {
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        // Counts 3, 2, 1, 0, so TRIES = 3 allows four requests. An error before the last one leads
        // straight to the next request, without PAUSE.
        for (int left = TRIES; left >= 0; left--)
        {
            Task<WebAnswer> request = Web.Get(address);
            yield return request;
            UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
            WebAnswer answer = request.Result;
            if (answer.Error is null)
            {
                if (OnGetDataHandler is not null && answer.Bytes is not null)
                {
                    OnGetDataHandler(Encoding.UTF8.GetString(answer.Bytes));
                    yield break;
                }
                yield return Wait.Seconds(PAUSE);
            }
            else if (left == 0)
            {
                string error = answer.Error.Contains("Unknown Error", StringComparison.Ordinal) ? LocalizeText.Translation(UNKNOWN_ERROR) : answer.Error;
                MsgBoxUI.Show("Portal server error", $"{error}..{left}", App.Quit);
                yield break;
            }
        }
        // Reached only when the last answer had no error but bytes or callback were missing.
        App.Quit();
    }
}
