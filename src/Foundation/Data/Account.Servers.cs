/*
 * Holds the portal's answer in m_Access and the selected server in LastConnection, and keeps
 * character counts in two stores. The login data has a count and a selected index for each server;
 * m_pUsingServerData has a list of counts for each account id. After a download, SetAccessInfo
 * must run before SetupServer, which looks up the last server in m_Access; UpdateServerList then
 * stores the portal's counts. Later changes of a count go through ChangeCharCount, which updates
 * both stores.
 */
namespace Ardo.Data;

// The server list, and the account's number of characters on each server.
public sealed partial class Account
{
    readonly PreferenceRecord<UsingServerList> m_pUsingServerData = new("UsingServerList");

    AccessInfo m_Access = new();

    public AccessInfo Acceess => m_Access;

    /// <summary>
    /// Null if no server is selected or the login data has no entry for it; the methods that change
    /// counts then do nothing.
    /// </summary>
    LoginServerData? SelectedServerData => LastConnection.ConnectServerInfo is { } server ? GetLoginServerData(server.ServerSeq) : null;

    /// <summary>Returns the address of the portal for this type of build.</summary>
    public static string GetPortalServerUrl(string serverType, bool isReview)
    {
        ConfigManager.Config config = ConfigManager.Instance.config;
        // Names must match exactly, and the first matching arm wins, so the arm for reviews must
        // stay above the live ones. For example, VIETNAM_LIVE in review gets the review address;
        // otherwise the guard fails and its own arm further down applies.
        return serverType switch
        {
            "TARVEL" or "VIETNAM" => config.portar_server_tarvel_url,
            "TARVEL2" or "VIETNAM2" => config.portar_server_tarvel2_url,
            "TARVEL_LIVE" or "VIETNAM_LIVE" or "LCM" when isReview => config.portar_server_tarvel_review_url,
            "TARVEL_LIVE" => config.portar_server_tarvel_live_url,
            "TARVEL_STR" => config.portar_server_tarvel_str_url,
            "KOREA" or "QA1" or "QA2" or "ORLENDA_QA" => config.portar_server_qa_url,
            "VIETNAM_LIVE" => config.portar_server_vietnam_url,
            "QUENBY" => config.portar_server_quenby_url,
            "ORLENDA" => config.portar_server_orlenda_url,
            "ORLENDA_QA2" => config.portar_server_qa2_url,
            "ORLENDA_Stage02" => config.portar_server_orlenda_stage02_url,
            "ORLENDA_LIVE" => isReview ? config.portar_server_orlenda_review_url : config.portar_server_orlenda_live_url,
            "OUTDOOR" => config.portar_server_outdoor_url,
            _ => config.portar_server_dev_url,
        };
    }

    public void SetAccessInfo(List<ServerInfo> server_list, List<CharCountInfo> server_pc) =>
        m_Access = new AccessInfo { server_list = server_list, server_pc = server_pc };

    /// <summary>Adds the stored data of the account to the server list, and selects the server of the last login.</summary>
    public void SetupServer(List<ServerInfo> server_list)
    {
        // Download passes the list held by m_Access, so the manual server also becomes part of the
        // list that GetServerInfo searches.
        if (Main.IsDevelopment) server_list.Insert(0, ManualServer());
        LoginUserData saved = GetLoginUserData;
        bool added = false;
        foreach (ServerInfo server in server_list)
        {
            server.CreateData();
            // The operator |= doesn't short-circuit, so TryAdd runs for each server even once
            // added is true. The lookup below relies on that.
            added |= saved.ListServerData.TryAdd(server.ServerSeq, new());
            LoginServerData known = saved.ListServerData[server.ServerSeq];
            (server.charCount, server.selectCharIndex) = (known.CharCount, known.SelectIndex);
        }
        // Id 0 means the manual server, a positive id is looked up in m_Access, and a negative id
        // leaves the selection as it is. The lookup gives null if the server is no longer listed.
        if (LastConnection.LastConnectServer == 0) LastConnection.ConnectServerInfo = ManualServer();
        else if (LastConnection.LastConnectServer > 0) LastConnection.ConnectServerInfo = GetServerInfo(LastConnection.LastConnectServer);
        if (added) SaveLocalUserAccount();
        OnUpdateAccountData?.Invoke();
    }

    public ServerInfo? GetServerInfo(int serverID) => m_Access.server_list.Find(server => server.ServerSeq == serverID);

    public void SetSelectServer(int nServerId)
    {
        // The same id is looked up again if no server object is set, for example because the
        // server was missing from an earlier list.
        if (LastConnection.ConnectServerInfo is not null && nServerId == LastConnection.LastConnectServer) return;
        (LastConnection.LastConnectServer, LastConnection.ConnectServerInfo) = (nServerId, GetServerInfo(nServerId));
        OnUpdateAccountData?.Invoke();
    }

    /// <summary>Selects a server whose address was entered manually.</summary>
    public void SetSelectManualServer(int nServerId, ServerInfo manualServerInfo)
    {
        // With id 0, SelectedServerData reads entry 0 of the login data, whatever nServerId is.
        manualServerInfo.ServerSeq = 0;
        (LastConnection.LastConnectServer, LastConnection.ConnectServerInfo) = (nServerId, manualServerInfo);
        OnUpdateAccountData?.Invoke();
    }

    public LoginServerData? GetLoginServerData(int nServerID) => GetLoginUserData.ListServerData.GetValueOrDefault(nServerID);

    public int GetCharCountInServer(int nServerIndex) => GetLoginServerData(nServerIndex)?.CharCount ?? 0;

    public void SaveLocalServerCharCount(int n) => ChangeCharCount(server => server.CharCount = n);

    /// <summary>Updates the number of characters after one was created, and selects the new character.</summary>
    public void AddCharCount() => ChangeCharCount(server =>
    {
        // Indexes start at 0, so the old count is the new character's index: with 2 characters the
        // index becomes 2, and then the count 3. The order of these lines matters.
        server.SelectIndex = LastConnection.ConnectServerInfo!.selectCharIndex = server.CharCount;
        server.CharCount++;
    });

    public void DeleteCharCount() => ChangeCharCount(server => server.CharCount--);

    public void SaveLocalServerSelectCharIndex(int i)
    {
        if (SelectedServerData is not { } server) return;
        server.SelectIndex = LastConnection.ConnectServerInfo!.selectCharIndex = i;
        SaveLocalUserAccount();
    }

    /// <summary>Returns the servers on which the account has characters; null if nothing is stored for the account.</summary>
    public List<CharCountInfo>? GetServerList() =>
        LastConnection.strId == "" ? null : m_pUsingServerData.Value.dicServers.GetValueOrDefault(LastConnection.strId);

    /// <summary>
    /// Returns 0 if nothing is stored, which DownloadServerList takes as a new user.
    /// </summary>
    public int GetTotalCharacterCount() => GetServerList()?.Sum(server => server.PcCount) ?? 0;

    public int GetServerCharCount(int serverSeq) => GetServerList()?.Find(server => server.ServerSeq == serverSeq)?.PcCount ?? 0;

    public void UpdateServerList(bool isNewUser, List<CharCountInfo> charCountInfos)
    {
        if (LastConnection.strId == "") return;
        // An empty answer leaves a known user's stored counts alone. Download also passes true for
        // a forced refresh, and then an empty answer clears them. The list is copied, so servers
        // added later don't appear in m_Access.server_pc.
        if (charCountInfos.Count > 0 || isNewUser) m_pUsingServerData.Value.dicServers[LastConnection.strId] = [.. charCountInfos];
        m_pUsingServerData.Save();
    }

    static ServerInfo ManualServer() => new("수동서버", "127.0.0.1", 33300);

    void ChangeCharCount(Action<LoginServerData> change)
    {
        if (SelectedServerData is not { } server) return;
        // The change must come first, because the next line copies the resulting count into the
        // list for the account id.
        change(server);
        UpdateServerList(server.CharCount);
        SaveLocalUserAccount();
    }

    void UpdateServerList(int charCount)
    {
        if (LastConnection.strId == "") return;
        // The portal doesn't list an account that has just been created, so its entry is created here.
        if (GetServerList() is not { } servers) m_pUsingServerData.Value.dicServers[LastConnection.strId] = servers = [];
        // ConnectServerInfo can't be null here, since ChangeCharCount has already found the
        // selected server's data through it.
        int selected = LastConnection.ConnectServerInfo!.ServerSeq;
        if (servers.Find(server => server.ServerSeq == selected) is { } known) known.PcCount = charCount;
        else servers.Add(new CharCountInfo { ServerSeq = selected, PcCount = charCount });
        m_pUsingServerData.Save();
    }
}
