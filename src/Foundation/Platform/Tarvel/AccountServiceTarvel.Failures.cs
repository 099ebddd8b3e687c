/*
 * Decides what follows a failed login or a failed request for the user's data. OnLoginFailed
 * either passes the error code to ResolveLogin, which picks the next step, or opens a box whose
 * action does the same. m_isRetried carries the automatic retry from one answer to the next;
 * GetUserInfo and the box clear it.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Platform;

// Handles login errors of the platform.
public sealed partial class AccountServiceTarvel
{
    const int NO_CONNECTION = 23567, MAINTENANCE = 23587, LOOKED_AFTER = 23588, NOT_REACHED = 23569, LOGIN_FAILED = 4600;

    readonly ServiceMsgBox m_box = new();
    bool m_isRetried;

    static void ShowWait() => UIManager.Instance?.showWaitImage(UIManager.eLoadingType.Login);
    static void HideWait() => UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.Login);

    /// <summary>
    /// Retries a failed login once. After that, and without a network, the player decides when to try again; otherwise a lasting error would cause an endless
    /// loop.
    /// </summary>
    void OnLoginFailed(int errorCode)
    {
        // The player is already logged in or has canceled, so trying again by itself would be
        // wrong; these codes use up no retry.
        bool answered = errorCode is (int)KvErrorCode.CODE_ALREADY_LOGIN or (int)KvErrorCode.CODE_LOGIN_USER_CANCELED;
        if (!answered && (m_isRetried || Pim.IsNetworkError(errorCode))) OpenNetworkErrorPopup(errorCode);
        else
        {
            // Example: the first ordinary error sets this to true and logs in again; a second one
            // finds it true and opens the box, which clears it, so the player's next try gets one
            // automatic retry again.
            m_isRetried = !answered;
            ResolveLogin(errorCode);
        }
    }

    void ResolveLogin(int errorCode)
    {
        Log($"Login failed, errorcode : {errorCode}");
        switch ((KvErrorCode)errorCode)
        {
            case KvErrorCode.CODE_UNSUPPORTED: FirstLogin(); break;
            case KvErrorCode.CODE_ALREADY_LOGIN: GetUserInfo(); break;
            case KvErrorCode.CODE_LOGIN_USER_CANCELED:
                HideWait();
                // A cancel by a player who is still logged in changes nothing; otherwise the login
                // starts over.
                if (!IsLogin) LogIn();
                break;
            default: LogIn(); break;
        }
    }

    void OnUserInfoFailed(VyxResult answer)
    {
        Log($"GetUserInfo error, {answer}");
        if (Pim.Instance.IsAuthCrashError(answer.errorCode))
            m_box.Show(LocalizeText.Translation(NO_CONNECTION), Explain(LOGIN_FAILED, answer.errorCode), ReturnToLogin);
        else if (answer.errorCode == (int)KvErrorCode.CODE_PIMSERVER_CONSOLE_MAINTENANCE)
            m_box.Show(LocalizeText.Translation(MAINTENANCE), LocalizeText.Translation(LOOKED_AFTER), App.Quit);
        else OpenNetworkErrorPopup(answer.errorCode);
    }

    void OpenNetworkErrorPopup(int errorCode)
    {
        m_isRetried = false;
        HideWait();
        m_box.Show(LocalizeText.Translation(NO_CONNECTION), Explain(NOT_REACHED, errorCode), () => ResolveLogin(errorCode));
    }

    static string Explain(int text, int errorCode) => $"{LocalizeText.Translation(text)}\n\r error code : {errorCode}";

    static void ReturnToLogin()
    {
        // Without a connection the server can't be asked for a logout, so the scene is changed
        // directly.
        if (NetworkManager.Instance is { IsConnected: true } network) network.cq_auth_logout(eSceneTrasition.Login);
        else SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
    }
}
