using Ardo.Badges;
using Ardo.Wire;
using ardo_define;
using ardo_msg_lobby;

namespace Ardo.Data;

/// <summary>The current account with its connection, servers and characters.</summary>
public sealed partial class Account : IData
{
    const string LAST_LOGIN = "PlayerData";

    readonly PreferenceRecord<LoginUserData> m_pLoginUserData = new(LAST_LOGIN);

    LobbyCharacterData? m_LobbyCharData;
    int m_nSessionID;
    string m_strUserID = "";
    long m_lCharacterDbID;
    int m_nCharacterDbKey;
    int m_nCharacterMetaId;
    string m_strCharacterName = "";
    JobType_e m_jobType = JobType_e.Warrior;
    ConnectionInfo m_ConnectionInfo = new();
    LockFile? m_played;

    /// <summary>Raised when the selected server has changed or the server list has been received.</summary>
    public event Action? OnUpdateAccountData;

    public event Action? callBackJumping;

    public string ServerType { get; set; } = "";

    public int SessionID => m_nSessionID;

    public string UserID => m_strUserID;

    public long CharacterDbID => m_lCharacterDbID;

    public int CharacterKey => m_nCharacterDbKey;

    public int CharacterMetaId => m_nCharacterMetaId;

    public string CharacterName => m_strCharacterName;

    public JobType_e JobType => m_jobType;

    public string m_strCountryCode { get; set; } = "KR";

    public string m_strLanguageCode { get; set; } = "KO_KR";

    public ConnectionInfo LastConnection => m_ConnectionInfo;

    public LoginUserData GetLoginUserData => m_pLoginUserData.Value;

    /// <summary>Whether the player has returned after a long absence.</summary>
    public bool bReturnAccount { get; set; }

    public bool bLogin
    {
        get;
        set
        {
            field = value;
            m_played?.Dispose();
            m_played = value ? AccountLock.Hold(m_ConnectionInfo.strId) : null;
        }
    }

    public bool IsJumpingServer { get; set; }

    public bool IsUseJumping { get; set; }

    public int Purchase_count { get; set; }

    public bool p_Prologue_completed { get; set; }

    public long p_UserGuid { get; set; }

    public string platformCode { get; set; } = "";

    /// <summary>Id with which the server finds the session again after a reconnection.</summary>
    public long p_Guid2_Reconnect { get; set; }

    public bool IsNewUser { get; set; } = true;

    public LobbyCharacterData LobbyCharData
    {
        get => m_LobbyCharData ??= new();
        set => m_LobbyCharData = new LobbyCharacterData { lobbyChars = [.. value.lobbyChars] };
    }

    public void Initialize() => LoadLocalUserData();

    public void Release()
    {
        OnUpdateAccountData = null;
        m_played?.Dispose();
    }

    public void SetSessionID(int nSessionID) => m_nSessionID = nSessionID;

    public void SetUserID(string strUserID) => m_strUserID = strUserID;

    public void SetCharacterDbID(long lDbID) => m_lCharacterDbID = lDbID;

    public void SetCharacterDbKey(int nKey) => m_nCharacterDbKey = nKey;

    public void SetCharacterMetaId(int nMetaId) => m_nCharacterMetaId = nMetaId;

    public void SetCharacterName(string strName) => m_strCharacterName = strName;

    public void SetCharacterJob(JobType_e job) => m_jobType = job;

    public void SetConnectionInfo(ConnectionInfo info) => m_ConnectionInfo = info;

    public void AddLobbyCharacter(LobbyCharacterInfo info) => LobbyCharData.lobbyChars.Add(info);

    public bool IsJumpingCharacter(long dbId) => LobbyCharData.IsJumpingCharacter(dbId);

    public void SetJumpingCharacter(long dbId)
    {
        IsUseJumping = true;
        LobbyCharData.SetJumpingCharacter(dbId, true);
        BadgeManager.Instance.UpdateBadge(eBadgeType.AccessEventJumpingTab);
        BadgeManager.Instance.UpdateBadge(eBadgeType.AccessEventJumping_Attendance_Tab);
        callBackJumping?.Invoke();
    }

    /// <summary>Whether a returning player still has to choose the character for the returner rewards.</summary>
    public bool CheckNeesdSelectReturnCharacter() =>
        bReturnAccount && m_LobbyCharData?.lobbyChars.Exists(character => character.Is_return_character) != true;

    /// <summary>Loads the data of the last login, unless it has already been loaded.</summary>
    public void LoadLocalUserData()
    {
        if (m_pLoginUserData.Held is not null) return;

        // Saved again at once, so that a password that an older version stored as plain text is encrypted.
        if (m_pLoginUserData.TryLoad()) SaveLocalUserAccount();
        else CreateLoginUserData();
        SetLastConnection();
    }

    /// <summary>Deletes the data of the last login.</summary>
    public void CreateLoginUserData()
    {
        Secrets.Delete(nameof(LoginUserData.GuestPassword));
        m_pLoginUserData.Replace(new());
    }

    /// <summary>Whether another instance of the game on this device is using an account.</summary>
    public static bool IsPlayedElsewhere(string strId) => strId != "" && AccountLock.IsPlayed(strId);

    /// <summary>Prepares a connection with the data of the last login.</summary>
    public void SetLastConnection()
    {
        LoginUserData saved = GetLoginUserData;
        m_ConnectionInfo = new ConnectionInfo
        {
            LastConnectServer = saved.LastConnectServer,
            LoginType = saved.LoginType,
            ManualServerIP = saved.ManualServerIP == "" ? LoginUserData.MANUAL_SERVER : saved.ManualServerIP,
            TestMode = saved.TestMode,
        };
        FillInAccount();
    }

    /// <summary>
    /// Fills in the account of the last login. If another instance of the game is using it, a login would disconnect its player. Another account of this device
    /// is filled in then, or none if all are in use.
    /// </summary>
    public void FillInAccount()
    {
        string id = LoginUserData.KnownIds.Prepend(GetLoginUserData.GuestID).FirstOrDefault(known => !AccountLock.IsPlayed(known), "");
        (m_ConnectionInfo.strId, m_ConnectionInfo.strPassword) = (id, id == "" ? "" : new LoginUserData { GuestID = id }.GuestPassword);
    }

    /// <summary>Stores the current connection data for the next login.</summary>
    public void SaveLocalUserAccountData()
    {
        LoginUserData saved = GetLoginUserData;
        saved.LoginType = m_ConnectionInfo.LoginType;
        saved.GuestID = m_ConnectionInfo.strId;
        saved.GuestPassword = m_ConnectionInfo.strPassword;
        saved.LastConnectServer = m_ConnectionInfo.LastConnectServer;
        saved.TestMode = m_ConnectionInfo.TestMode;
        if (m_ConnectionInfo is { LastConnectServer: 0, ConnectServerInfo: { } server })
            saved.ManualServerIP = $"{server.ServerPublicIP}:{server.ServerPort}";
        Preferences.Renew(LAST_LOGIN);
        SaveLocalUserAccount();
    }

    public void SaveLocalUserAccount() => m_pLoginUserData.Save();
}
