/*
 * Runs a login as a chain of callbacks: LogIn or FirstLogin leads to OnLogin, GetUserInfo,
 * GetAdvertisingId and SetUserData, and then delegateOnSuccess is raised with the filled data.
 * Errors in the first two requests go to OnLoginFailed or OnUserInfoFailed, which may enter the
 * chain again. lastLoginType chooses how LogIn starts, so Init must come before it, while
 * loginType tells whether the player is logged in. LogOut and Unregister clear both types, but
 * only after the platform has confirmed.
 */
using System.Globalization;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Platform;

/// <summary>Accounts of the publisher's platform. A login requests the account, then the user's data, then the device's advertising id.</summary>
public sealed partial class AccountServiceTarvel : AccountService
{
    const int STILL_LOGGED_IN = 3006;

    static Data.Account m_pAccount => DataManager.Instance.Access<Data.Account>();

    static bool InLogin => SceneManager.Instance?.GetSceneType() == eSCENE_TYPE.Login;

    public override void Init(eLoginType lastLoginType)
    {
        Log($"init, login type : {lastLoginType}");
        this.lastLoginType = lastLoginType;
    }

    public override void LogIn()
    {
        if (lastLoginType != eLoginType.None) LogIn(lastLoginType);
        else FirstLogin();
    }

    public override void LogIn(eLoginType loginType)
    {
        KvLoginType type = GetVoLoginType(loginType);
        // Checked before the wait image is shown, since no answer would come to hide it.
        if (type == KvLoginType.KvLoginTypeDefault) return;
        ShowWait();
        Pim.Instance.Login(type, answer => OnLogin(answer));
    }

    /// <summary>Opens the platform's login window, where the player chooses or creates an account.</summary>
    void FirstLogin()
    {
        ShowWait();
        Pim.Instance.Login(answer =>
        {
            if (!OnLogin(answer)) return;
            AnalyticsService analytics = ServiceManager.Instance.GetServiceProvider().GetAnalytics();
            analytics.SendEvent(eEventTrackerType.Adjust, AnalyticsService.FIRST_LOGIN);
            analytics.ShowContents(eEventTrackerType.Tapjoy, "Login success");
        });
    }

    /// <summary>
    /// False means that OnLoginFailed has already dealt with the error, so a caller only has to
    /// skip its own follow-up.
    /// </summary>
    bool OnLogin(VyxPimLoginResult answer)
    {
        Log($"Login : {answer.errorCode}, {answer.result.loginResultType}, {answer.result.isNewUser}");
        if (answer.errorCode == 0) GetUserInfo();
        else OnLoginFailed(answer.errorCode);
        return answer.errorCode == 0;
    }

    void GetUserInfo()
    {
        // The login itself worked, so a later failure gets its automatic retry again.
        m_isRetried = false;
        ShowWait();
        Pim.Instance.GetUserInfo(answer =>
        {
            HideWait();
            if (answer.errorCode == 0)
            {
                GetAdvertisingId(answer.result);
                Pim.Instance.PushInit(null, PlatformSettings.PushSenderId);
            }
            else OnUserInfoFailed(answer);
        });
    }

    void GetAdvertisingId(VyxPimUserInfoResult.Data user)
    {
        ShowWait();
        Pim.Instance.GetAdvertisingId(answer =>
        {
            HideWait();
            // A missing advertising id doesn't stop the login; it's passed on as empty text.
            SetUserData(user.kvsn, user.kvToken, user.kvaCode, answer.errorCode == 0 ? answer.result.adId : "");
            delegateOnSuccess.Invoke(GetUserData);
        });
    }

    /// <summary>
    /// Overwrites the one shared UserCertData in place, so whoever holds it sees the new account
    /// without fetching it again.
    /// </summary>
    void SetUserData(long kvSN, string strKvToken, string strKvaCode, string adID)
    {
        UserCertData user = GetUserData;
        (user.serialNumber, user.strUserID) = (kvSN, kvSN.ToString(CultureInfo.InvariantCulture));
        (user.strKvToken, user.strKvaCode, user.strAdId) = (strKvToken, strKvaCode, adID);
        (user.strCountry, user.strLanguage) = (Pim.Instance.GetCountryLetterCode(), Pim.Instance.GetLocale().ToString());
        // A service key of "0", or one that isn't a number, gives way to the id configured for the
        // game mode; without a Main instance, the mode is LIVE.
        user.serviceID = long.TryParse(Pim.Instance.GetServiceKey(), CultureInfo.InvariantCulture, out long id) && id != 0 ? id
            : PlatformSettings.ServiceIds.GetValueOrDefault(Main.Instance?.DEV.GameMode ?? Developer.GAME_MODE.LIVE);
        loginType = ConvertLoginType(Pim.Instance.GetLoginType());
        // Set last, because its listeners read the other fields.
        user.loginType.Value = (int)loginType;
        Log($"Set Userdata success : {loginType}, {kvSN}, {user.strCountry}, {user.strLanguage}, {strKvaCode}, {adID}");
        Pim.Instance.SetTarvelAnalyticsUserInfo(user.strUserID, null);
    }

    /// <summary>Opens the platform's account menu, where the player can switch accounts or link this one.</summary>
    public override void ShowLogInUI(eUI_TYPE openUIType) => Pim.Instance.ShowAccountMenu(answer =>
    {
        Log($"ShowAccountMenu : {answer.errorCode}, {answer.requestTag}, {answer.result.loginResultType}");
        if (answer.errorCode == 0)
        {
            if (answer.result.loginResultType == VyxLoginResultType.VyxLoginResultTypeChange) OnAccountChanged(answer);
            // Requested even if the account is the same, and after OnAccountChanged, whose partial
            // data it completes.
            GetUserInfo();
        }
        else if (answer.errorCode is (int)KvErrorCode.CODE_LOGIN_USER_CANCELED or (int)KvErrorCode.CODE_USER_CANCEL) HideWait();
        else if (InLogin) OnLoginFailed(answer.errorCode);
    });

    /// <summary>
    /// In the login scene, only the serial number and the server list are renewed, as GetUserInfo
    /// runs next. Elsewhere the player may have a session for the previous account, so a logout is
    /// requested from the server. The two empty texts stay until GetUserInfo and the advertising id
    /// have been answered.
    /// </summary>
    void OnAccountChanged(VyxPimLoginResult answer)
    {
        if (InLogin)
        {
            GetUserData.serialNumber = answer.result.kvSN;
            _ = m_pAccount.DownloadServerList(true);
            return;
        }
        NetworkManager.Instance?.cq_auth_logout(eSceneTrasition.Login);
        lastLoginType = ConvertLoginType(answer.requestTag);
        SetUserData(answer.result.kvSN, answer.result.kvToken, "", "");
    }

    /// <summary>
    /// The platform comes first: if it refuses, the login types are kept and the box's action quits
    /// the game. After a confirmed logout, a kicked-out player only needs the scene change, while
    /// for others the server is asked to log out if there is a connection.
    /// </summary>
    public override void LogOut(bool bKickedOut) => Pim.Instance.Logout(answer =>
    {
        Log($"logout, {answer.errorCode}");
        if (answer.errorCode != 0)
        {
            m_box.Show("Logout failed", $"{LocalizeText.Translation(STILL_LOGGED_IN)}\n\r code : {(KvErrorCode)answer.errorCode}", App.Quit);
            return;
        }
        ForgetLogin();
        if (bKickedOut) SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
        else if (NetworkManager.Instance is { IsConnected: true } network) network.cq_auth_logout(eSceneTrasition.Login);
    });

    /// <summary>Deletes the account on the platform and logs out.</summary>
    public override void Unregister() => Pim.Instance.UnregisterService(answer =>
    {
        Log($"Unregister : {answer}");
        if (answer.errorCode != 0)
        {
            // The login types stay as they are, and the box has no action.
            m_box.Show("unregister failed", $"error code : {(KvErrorCode)answer.errorCode}", null);
            return;
        }
        ForgetLogin();
        NetworkManager.Instance?.cq_auth_logout(eSceneTrasition.Login);
    });

    /// <summary>
    /// None in loginType makes IsLogin false; None in lastLoginType makes the next LogIn open the
    /// platform's window instead of reusing the old login. The stored connection is cleared and
    /// saved with them so that all three agree.
    /// </summary>
    void ForgetLogin()
    {
        loginType = lastLoginType = m_pAccount.LastConnection.LoginType = eLoginType.None;
        m_pAccount.SaveLocalUserAccountData();
    }
}
