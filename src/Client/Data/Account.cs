/*
 * Holds the state of the signed-in account and of the character in play, which other code fills
 * through the setters as answers arrive. Initialize builds LastConnection from the login record on
 * the device, and SaveLocalUserAccountData copies it back for the next start. The lobby's
 * characters are kept in a list of its own, which also answers the questions about returning and
 * jumping characters.
 */
using ardo_define;
using ardo_msg_lobby;

namespace Ardo.Data;

/// <summary>The account that is signed in, its connection, its servers and its characters.</summary>
public sealed partial class Account : IData
{
    readonly LocalRecord<LoginUserData> m_pLoginUserData = new("PlayerData");

    /// <summary>
    /// Stays null until the property is first read or set; CheckNeesdSelectReturnCharacter reads
    /// the field directly and so doesn't create it.
    /// </summary>
    LobbyCharacterData? m_LobbyCharData;

    /// <summary>The selected server changed, or the list of servers came.</summary>
    public event Action? OnUpdateAccountData;

    public event Action? callBackJumping;

    public string ServerType { get; set; } = "";

    public int SessionID { get; private set; }

    public string UserID { get; private set; } = "";

    public long CharacterDbID { get; private set; }

    public int CharacterKey { get; private set; }

    public int CharacterMetaId { get; private set; }

    public string CharacterName { get; private set; } = "";

    public JobType_e JobType { get; private set; } = JobType_e.Warrior;

    public string m_strCountryCode { get; set; } = "KR";

    public string m_strLanguageCode { get; set; } = "KO_KR";

    public ConnectionInfo LastConnection { get; private set; } = new();

    /// <summary>
    /// The live record and not a copy: changes to it are kept on the device only after
    /// SaveLocalUserAccount.
    /// </summary>
    public LoginUserData GetLoginUserData => m_pLoginUserData.Value;

    /// <summary>A player who comes back after a long time.</summary>
    public bool bReturnAccount { get; set; }

    public bool bLogin { get; set; }

    public bool IsJumpingServer { get; set; }

    public bool IsUseJumping { get; set; }

    public int Purchase_count { get; set; }

    public bool p_Prologue_completed { get; set; }

    public long p_UserGuid { get; set; }

    public string platformCode { get; set; } = "";

    /// <summary>Lets the server find the session again.</summary>
    public long p_Guid2_Reconnect { get; set; }

    public bool IsNewUser { get; set; } = true;

    public LobbyCharacterData LobbyCharData
    {
        get => m_LobbyCharData ??= new();
        // The list is copied, so adding a character here doesn't change the caller's list. The
        // entries themselves are carried over one by one, and only lobbyChars is taken from the
        // given value.
        set => m_LobbyCharData = new LobbyCharacterData { lobbyChars = [.. value.lobbyChars] };
    }

    public void Initialize() => SetLastConnection();

    /// <summary>
    /// Drops the listeners of OnUpdateAccountData; the account's values stay as they are.
    /// </summary>
    public void Release() => OnUpdateAccountData = null;

    public void SetSessionID(int nSessionID) => SessionID = nSessionID;

    public void SetUserID(string strUserID) => UserID = strUserID;

    public void SetCharacterDbID(long lDbID) => CharacterDbID = lDbID;

    public void SetCharacterDbKey(int nKey) => CharacterKey = nKey;

    public void SetCharacterMetaId(int nMetaId) => CharacterMetaId = nMetaId;

    public void SetCharacterName(string strName) => CharacterName = strName;

    public void SetCharacterJob(JobType_e job) => JobType = job;

    /// <summary>
    /// Keeps the given object itself, so what the caller changes in it later also shows in
    /// LastConnection and is saved with it.
    /// </summary>
    public void SetConnectionInfo(ConnectionInfo info) => LastConnection = info;

    public void AddLobbyCharacter(LobbyCharacterInfo info) => LobbyCharData.lobbyChars.Add(info);

    public bool IsJumpingCharacter(long dbId) => LobbyCharData.IsJumpingCharacter(dbId);

    /// <summary>
    /// The flag and the character's mark are set before the callback, so listeners already see the
    /// new state.
    /// </summary>
    public void SetJumpingCharacter(long dbId)
    {
        IsUseJumping = true;
        LobbyCharData.SetJumpingCharacter(dbId, true);
        callBackJumping?.Invoke();
    }

    /// <summary>A returning account has not chosen the character that returns.</summary>
    public bool CheckNeesdSelectReturnCharacter() =>
        bReturnAccount && m_LobbyCharData?.lobbyChars.Exists(character => character.Is_return_character) != true;

    /// <summary>Begins a connection with what the last login left.</summary>
    public void SetLastConnection()
    {
        LoginUserData saved = GetLoginUserData;
        LastConnection = new ConnectionInfo
        {
            LastConnectServer = saved.LastConnectServer,
            LoginType = saved.LoginType,
            strId = saved.GuestID,
            strPassword = saved.GuestPassword,
            ManualServerIP = saved.ManualServerIP == "" ? LoginUserData.MANUAL_SERVER : saved.ManualServerIP,
            TestMode = saved.TestMode,
        };
    }

    /// <summary>Remembers the present connection for the next login.</summary>
    public void SaveLocalUserAccountData()
    {
        // This is the live record, so the values assigned below are what SaveLocalUserAccount
        // writes at the end.
        LoginUserData saved = GetLoginUserData;
        saved.LoginType = LastConnection.LoginType;
        saved.GuestID = LastConnection.strId;
        saved.GuestPassword = LastConnection.strPassword;
        saved.LastConnectServer = LastConnection.LastConnectServer;
        saved.TestMode = LastConnection.TestMode;
        // The address is remembered only for server number 0 with known server info, in the form
        // "host:port" that SetLastConnection reads back. With another server, such as number 3,
        // the address saved earlier is kept.
        if (LastConnection is { LastConnectServer: 0, ConnectServerInfo: { } server })
            saved.ManualServerIP = $"{server.ServerPublicIP}:{server.ServerPort}";
        SaveLocalUserAccount();
    }

    public void SaveLocalUserAccount() => m_pLoginUserData.Save();
}
