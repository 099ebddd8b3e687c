/*
 * Opening the window sorts the account's servers into group tabs, downloading the list first if it
 * is empty. Choosing a tab fills the server rows and chooses one of them, and that choice sets
 * m_nSelectServerId, which ConnectServer later reads. The manual toggle, visible only in
 * development, takes precedence over the chosen row. ConnectServer checks for updates, closes the
 * window, writes the server and the credentials from Set into the last connection, and only then
 * calls LoginManager.ProcessLogin, so Set has to run before the player connects.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>The window in which the player chooses a server.</summary>
public sealed class LoginServerSelectUI : UIBase2D, IUIParam<LoginServerSelectUI.AccountParam>
{
    /// <summary>
    /// The account that logs in, and an action for when the player closes the window without a choice. This isn't a record, because the generated ToString
    /// would reveal the password.
    /// </summary>
    public sealed class AccountParam(string id, string password, Action? closeCallback)
    {
        public string Id { get; } = id;
        public string Password { get; } = password;
        public Action? closeCallback { get; } = closeCallback;
    }

    public const string RECOMMEND = "Recommend", TEST = "Test";
    /// <summary>
    /// Choosing the server with this ServerSeq ticks the manual toggle instead of clearing it.
    /// </summary>
    const int MANUAL = 100;

    public Button m_btnLastServer = null!, m_btnConnect = null!;
    public Label m_lbSelectServerName = null!;
    public RowPool<ServerInfo> m_reuseGridServer = null!;
    public RowPool<string> m_reuseGridGroupTab = null!;
    public Toggle m_chkManual = null!;
    public InputField m_inputIP = null!;

    /// <summary>
    /// Keeps the order of insertion, which becomes the order of the tabs.
    /// </summary>
    readonly OrderedDictionary<string, List<ServerInfo>> serverList = [];
    string m_lastSelectedGroup = RECOMMEND;
    /// <summary>
    /// ServerSeq of the server to connect to. While it is negative, ConnectServer goes on only if
    /// the manual toggle is ticked.
    /// </summary>
    int m_nSelectServerId = -1;
    string m_strId = "", m_strPassword = "";
    Action? m_closeCallback;

    static Data.Account m_pAccount => DataManager.Instance.Access<Data.Account>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.ServerSelect;

    public override void Initialize()
    {
        On(m_reuseGridGroupTab.Chosen, UpdateInfo);
        On(m_reuseGridServer.Chosen, OnSelectServer);
        On(m_chkManual.Changed, OnChangeManualIP);
        m_chkManual.Node.Active = m_inputIP.Node.Active = Main.IsDevelopment;
    }

    public void Set(AccountParam param) => (m_strId, m_strPassword, m_closeCallback) = (param.Id, param.Password, param.closeCallback);

    protected override void OnOpen()
    {
        base.OnOpen();
        ConnectionInfo connection = m_pAccount.LastConnection;
        m_lbSelectServerName.Text = connection.ConnectServerInfo?.ServerName ?? "";
        m_btnLastServer.Node.Active = connection.ConnectServerInfo != null;
        m_nSelectServerId = connection.ConnectServerInfo?.ServerSeq ?? m_nSelectServerId;
        m_inputIP.Value = connection.ManualServerIP;
        // ConnectServer passes 0 for the manual server, so a last server of 0 ticks the toggle.
        m_chkManual.Value = connection.LastConnectServer == 0;
        if (m_pAccount.Acceess.server_list.Count > 0) ShowGroups();
        else _ = DownloadGroups();
    }

    async Task DownloadGroups()
    {
        await m_pAccount.DownloadServerList(false);
        // The window may have been destroyed during the download.
        if (this.Live() != null) ShowGroups();
    }

    void ShowGroups()
    {
        MakeGroups();
        // Test servers are listed under TEST whatever their GroupName, so their tab is found by
        // type. Without an account name or a last server, the previous tab is kept.
        if (m_pAccount.LastConnection is { strId: not "", ConnectServerInfo: { } last }) m_lastSelectedGroup = last.ServerType == "T" ? TEST : last.GroupName;
        m_reuseGridGroupTab.Fill(serverList.Keys);
        if (!m_reuseGridGroupTab.Choose(group => group == m_lastSelectedGroup)) m_reuseGridGroupTab.Choose(_ => true);
    }

    /// <summary>
    /// Groups the servers into tabs. Recommended servers come first and test servers last, even if the downloaded server list has groups with these names.
    /// </summary>
    void MakeGroups()
    {
        serverList.Clear();
        serverList.Add(RECOMMEND, []);
        List<ServerInfo> test = [];
        // A server of type R in group A is listed under both A and RECOMMEND, one of type T only
        // under TEST.
        foreach (ServerInfo server in m_pAccount.Acceess.server_list)
        {
            if (server.ServerType == "T")
            {
                test.Add(server);
                continue;
            }
            serverList.TryAdd(server.GroupName, []);
            serverList[server.GroupName].Add(server);
            // A downloaded group named RECOMMEND shares that list, so the name check keeps its
            // servers from being added twice.
            if (server.ServerType == "R" && server.GroupName != RECOMMEND) serverList[RECOMMEND].Add(server);
        }
        if (test.Count > 0 && !serverList.TryAdd(TEST, test)) serverList[TEST].AddRange(test);
    }

    /// <summary>Shows the servers of a group. Selects the last used server, or the first one of the group if the last used one isn't in it.</summary>
    void UpdateInfo(string strGroup)
    {
        m_reuseGridServer.Fill([]);
        m_reuseGridServer.Fill(serverList[strGroup]);
        m_reuseGridServer.ScrollToStart();
        // Cleared before the choice below sets it again, so that an empty group leaves no server
        // of the previous tab selected.
        m_nSelectServerId = -1;
        int last = m_pAccount.LastConnection.ConnectServerInfo?.ServerSeq ?? -1;
        ServerInfo? marked = m_reuseGridServer.Rows.FirstOrDefault(row => row.Data.ServerSeq == last)?.Data;
        m_reuseGridServer.Choose(server => marked is null || server == marked);
    }

    void OnSelectServer(ServerInfo server)
    {
        m_nSelectServerId = server.ServerSeq;
        m_chkManual.Value = m_nSelectServerId == MANUAL;
        ServiceManager.SendEvent("01_Select Server");
    }

    void OnChangeManualIP()
    {
        // Ticking the toggle removes the mark from the server row; unticking it doesn't bring the
        // mark back.
        if (m_chkManual.Value) m_reuseGridServer.Choose(_ => false);
    }

    [Bound]
    void OnClickClose()
    {
        // LoginUI passes RefreshLoginBtnEvent here, which enables its buttons again. ConnectServer
        // closes the window without this action, because the login goes on.
        m_closeCallback?.Invoke();
        SelfClose();
    }

    [Bound]
    void OnClickConnectServer() => _ = ConnectServer();

    [Bound]
    void OnClickConnectLastServer()
    {
        if (m_pAccount.LastConnection.ConnectServerInfo is not { } last) return;
        m_nSelectServerId = last.ServerSeq;
        _ = ConnectServer();
    }

    /// <summary>Whether the program or its bundles are outdated. A check that fails doesn't prevent the login.</summary>
    static async Task<bool> NeedsUpdate()
    {
        await ABPatchManager.WakeServer();
        return await ABPatchManager.Instance.StepBuildVersionCheckAsync(false) == PatchBuildState.BuildUpdate
            || await ABPatchManager.Instance.CheckBuildVersionBundleCheck();
    }

    async Task ConnectServer()
    {
        if (m_nSelectServerId < 0 && !m_chkManual.Value) return;
        if (await LoginUI.Waiting(NeedsUpdate())) return;
        SelfClose();
        if (!m_chkManual.Value) m_pAccount.SetSelectServer(m_nSelectServerId);
        else if (Main.IsDevelopment) m_pAccount.SetSelectManualServer(0, new ServerInfo("수동서버", m_inputIP.Value, 0));
        // ProcessLogin takes the name and password from the last connection, so they are stored
        // before the call.
        ConnectionInfo connection = m_pAccount.LastConnection;
        (connection.strId, connection.strPassword) = (m_strId, m_strPassword);
        ServiceManager.SendEvent("01_Enter Server");
        if (connection.ConnectServerInfo is { } server) LoginManager.Instance?.ProcessLogin(server.ServerPublicIP, server.ServerPort);
    }
}
