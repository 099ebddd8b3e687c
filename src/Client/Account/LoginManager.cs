using Ardo.Data;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using quest_meta;
using questgroup_meta;

namespace Ardo.Account;

/// <summary>Logs the player in, from the title screen to the connection with the chosen server.</summary>
public sealed class LoginManager : SingletonMB<LoginManager>
{
    const string CONNECTION_FILE_NAME = "login.json";

    const int LOG_IN = 23563, LOG_IN_NOW = 23564;

    /// <summary>Id of the text which asks whether a new account name is spelled correctly.</summary>
    const int NEW_NAME = 71070;

    static ServiceProvider Provider => ServiceManager.Instance.GetServiceProvider();
    static Data.Account m_pAccount => DataManager.Instance.Access<Data.Account>();

    public Signal LoginSuccessAction { get; } = new();

    protected override void Start()
    {
        Options.SoundManager.Instance?.PlayMainAudio(ConfigData.SOUND_LOGIN_BGM);
        Options.SoundManager.Instance?.LoadUISoundPath();
        MessageSender.Instance.LoginRefreshConfig();
        DataManager.Instance.Access<ServerTime>();
    }

    protected override void OnDestroyed()
    {
        Provider.delegateOnReady.Remove(OnServiceReady);
        Provider.GetAccount().delegateOnSuccess.Remove(OnSuccessPlatformLogin);
    }

    public void StartAuth()
    {
        if (!Provider.IsInit)
        {
            Provider.delegateOnReady.Add(OnServiceReady);
            Provider.Init();
        }
        else if (!Provider.GetAccount().IsLogin) OnServiceReady();
        else UIManager.Instance?.Get<LoginUI>(eUI_TYPE.Login)?.StartFadeIn();
    }

    public void OnServiceReady()
    {
        AccountService account = Provider.GetAccount();
        account.Init(m_pAccount.LastConnection.LoginType);
        account.delegateOnSuccess.Add(OnSuccessPlatformLogin);
        if (!m_pAccount.LastConnection.TestMode) account.LogIn();
    }

    public void OnSuccessPlatformLogin(UserCertData certificate)
    {
        Copy(certificate, m_pAccount.LastConnection);
        m_pAccount.m_strCountryCode = certificate.strCountry;
        m_pAccount.m_strLanguageCode = certificate.strLanguage;
        m_pAccount.SaveLocalUserAccountData();
        MessageSender.Instance.LoginRefreshConfig();
    }

    static void Copy(UserCertData certificate, ConnectionInfo connection)
    {
        connection.LoginType = (eLoginType)certificate.loginType.Value;
        connection.strId = connection.strPassword = connection.strKvSn = certificate.serialNumber.ToString();
        connection.strNServiceID = certificate.serviceID;
        (connection.strKvToken, connection.strKvaCode, connection.strAuthcode) = (certificate.strKvToken, certificate.strKvaCode, certificate.strAuthcode);
    }

    public void OnBindAccount()
    {
        AccountService account = Provider.GetAccount();
        account.OnBindAccount();
        if (account.delegateOnSuccess.Count > 0) account.delegateOnSuccess.Invoke(account.GetUserData);
        else OnSuccessPlatformLogin(account.GetUserData);
    }

    /// <summary>Returns the hours at which the event quests with fixed times begin, sorted.</summary>
    public static List<int> GetListHour() =>
    [
        .. MetaTable.Instance.All<questgroup_data>().Where(static group => group.Kind == kind_e.Event).SelectMany(static group => group.Quests ?? [])
            .Select(static entry => MetaTable.Instance.Get<quest_data>(entry.Quest_meta_id)).OfType<quest_data>()
            .Where(static quest => quest.Ex_type == ExType_e.Ontime).Select(static quest => quest.Clear_time_start).Order(),
    ];

    public static string GetAccountFilePath() => $"{Device.DataFolder}/{CONNECTION_FILE_NAME}";

    /// <summary>Returns a file's text; empty if there is no such file.</summary>
    public static string ReadToFile(string path) => File.Exists(path) ? File.ReadAllText(path) : "";

    public static void WriteToFile(string path, string text) => File.WriteAllText(path, text);

    public void PlatformLogin() => Provider.GetAccount().LogIn();

    /// <summary>Logs in to the last chosen server. Returns false if the player has to choose a server first.</summary>
    public bool Login()
    {
        ConnectionInfo connection = m_pAccount.LastConnection;
        if (connection.ConnectServerInfo is { } server)
        {
            ProcessLogin(server.ServerPublicIP, server.ServerPort);
            return true;
        }
        if (connection.LastConnectServer > 0) m_pAccount.SetSelectServer(connection.LastConnectServer);
        return false;
    }

    public void ProcessLogin(string ip, ushort port)
    {
        ConnectionInfo connection = m_pAccount.LastConnection;
        AccountService account = Provider.GetAccount();
        if (connection.LoginType != eLoginType.None)
        {
            if (!account.IsLogin)
            {
                MsgBoxUI.Show(LocalizeText.Translation(LOG_IN), LocalizeText.Translation(LOG_IN_NOW), account.LogIn);
                return;
            }
            Copy(account.GetUserData, connection);
        }
        else if (connection.strId == "" || connection.strPassword == "")
        {
            UIManager.Instance?.Get<LoginUI>(eUI_TYPE.Login)?.CheckInput();
            return;
        }
        else if (IsNewName(connection.strId))
        {
            MsgBoxUI.ShowTwoButtonMessage("", LocalizeText.Translation(NEW_NAME, Label.Escape(connection.strId)), () => _ = Connect(ip, port),
                () => UIManager.Instance?.Get<LoginUI>(eUI_TYPE.Login)?.CorrectName());
            return;
        }
        Service.WriteData($"Process login : ip-{ip}, type-{connection.LoginType}, id-{connection.strId}");
        _ = Connect(ip, port);
    }

    /// <summary>Connects to this address and logs in without any question.</summary>
    public static async Task LogInAt(string ip, ushort port)
    {
        if (NetworkManager.Instance is { } network && await network.Connect(ip, port)) network.cq_auth_login();
    }

    /// <summary>
    /// Whether the name is probably mistyped: another account has been used on this computer, but never this one. Logging in would create a new account.
    /// </summary>
    static bool IsNewName(string id) =>
        m_pAccount.GetLoginUserData.GuestID is { Length: > 0 } last && !last.Equals(id, StringComparison.OrdinalIgnoreCase)
            && Secrets.Get(NetworkManager.KNOWN_GAME + id) is null;

    static async Task Connect(string ip, ushort port)
    {
        // The server's address may have changed since the list was downloaded. On a slow computer the search takes seconds.
        if (await LoginUI.Waiting(m_pAccount.FindServerAgain()) is { } server) (ip, port) = (server.ServerPublicIP, server.ServerPort);
        TheGlobal.nServerID = m_pAccount.LastConnection.ConnectServerInfo?.ServerSeq ?? 0;
        if (NetworkManager.Instance is { } network && await network.Connect(ip, port))
        {
            network.cq_auth_login();
            return;
        }
        Service.WriteData("network not connected or aleady processing login");
        UIManager.Instance?.Get<LoginUI>(eUI_TYPE.Login)?.RefreshLoginBtnEvent();
    }

    /// <summary>Saves the account and reports the successful login.</summary>
    public void SucceededToLogin()
    {
        m_pAccount.SaveLocalUserAccountData();
        MessageSender.Instance.LoginReceiveAuth(true, "");
        LoginSuccessAction.Invoke();
    }
}
