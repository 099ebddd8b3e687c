using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>The player picks the server to play on.</summary>
public sealed class LoginServerSelectUI : UIBase2D, IUIParam<LoginServerSelectUI.AccountParam>
{
    /// <summary>Who logs in, and what happens when the player only closes the window. It holds a password: it has no text form.</summary>
    public sealed class AccountParam(string id, string password, Action? closeCallback)
    {
        public string Id { get; } = id;
        public string Password { get; } = password;
        public Action? closeCallback { get; } = closeCallback;
    }

    public const string RECOMMEND = "Recommend", TEST = "Test";
    const int MANUAL = 100;

    public Button m_btnCancel = null!, m_btnConnect = null!, m_btnLastServer = null!;
    public Label m_lbSelectServerName = null!;
    public UIReuseGrid m_reuseGridServer = null!, m_reuseGridGroupTab = null!;
    public UIReuseScrollView m_scrollServer = null!, m_scrollGroup = null!;
    public Toggle m_chkManual = null!;
    public InputField m_inputIP = null!;

    readonly OrderedDictionary<string, List<ServerInfo>> serverList = [];
    string m_lastSelectedGroup = RECOMMEND;
    int m_nSelectServerId = -1;
    string m_strId = "", m_strPassword = "";
    Action? m_closeCallback;

    static Data.Account m_pAccount => DataManager.Instance.Access<Data.Account>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.ServerSelect;

    public override void Initialize()
    {
        m_reuseGridServer.Initialize(() => MakeCell<LoginServerSelectItem>(m_reuseGridServer, cell => cell.OnSelectServer += OnSelectServer));
        m_reuseGridGroupTab.Initialize(() => MakeCell<LoginServerGroupItem>(m_reuseGridGroupTab, cell => cell.OnSelectGroup += UpdateInfo));
        m_btnCancel.Clicked.Add(OnClickClose);
        m_btnConnect.Clicked.Add(OnClickConnectServer);
        m_btnLastServer.Clicked.Add(OnClickConnectLastServer);
        m_chkManual.Changed.Add(OnChangeManualIP);
        m_chkManual.Node.Active = m_inputIP.Node.Active = Main.IsDevelopment;
    }

    static Node? MakeCell<T>(UIReuseGrid grid, Action<T> wire) where T : UIReuseScrollViewCell
    {
        if (grid.m_ScrollViewPrefab?.Copy(grid.Node) is not { } made) return null;
        made.Active = true;
        if (made.Get<T>() is { } cell)
        {
            cell.Initialize();
            wire(cell);
        }
        return made;
    }

    public override void Destroy()
    {
        m_reuseGridServer.RemoveCellAll();
        m_reuseGridGroupTab.RemoveCellAll();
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
        m_chkManual.Value = connection.LastConnectServer == 0;
        if (m_pAccount.Acceess.server_list.Count > 0) ShowGroups();
        else _ = DownloadGroups();
    }

    async Task DownloadGroups()
    {
        await m_pAccount.DownloadServerList(false);
        if (this.Live() != null) ShowGroups();
    }

    void ShowGroups()
    {
        MakeGroups();
        if (m_pAccount.LastConnection is { strId: not "", ConnectServerInfo: { } last }) m_lastSelectedGroup = last.ServerType == "T" ? TEST : last.GroupName;
        m_reuseGridGroupTab.ClearItem();
        foreach (string group in serverList.Keys) m_reuseGridGroupTab.AddItem(new LoginServerGroupItem.ServerGroupInfo(group));
        m_reuseGridGroupTab.UpdateAllCellData();
        int shown = Math.Max(serverList.IndexOf(m_lastSelectedGroup), 0);
        (m_reuseGridGroupTab.GetCell(shown) as LoginServerGroupItem)?.SetSelect(true);
        UpdateInfo(serverList.GetAt(shown).Key);
    }

    /// <summary>Recommended servers come first and test servers last; both also when the portal has groups of these names.</summary>
    void MakeGroups()
    {
        serverList.Clear();
        serverList.Add(RECOMMEND, []);
        List<ServerInfo> test = [];
        foreach (ServerInfo server in m_pAccount.Acceess.server_list)
        {
            if (server.ServerType == "T")
            {
                test.Add(server);
                continue;
            }
            serverList.TryAdd(server.GroupName, []);
            serverList[server.GroupName].Add(server);
            if (server.ServerType == "R" && server.GroupName != RECOMMEND) serverList[RECOMMEND].Add(server);
        }
        if (test.Count > 0 && !serverList.TryAdd(TEST, test)) serverList[TEST].AddRange(test);
    }

    void UpdateInfo(string strGroup)
    {
        if (!serverList.TryGetValue(strGroup, out List<ServerInfo>? servers)) return;
        int last = m_pAccount.LastConnection.ConnectServerInfo?.ServerSeq ?? -1;
        m_reuseGridServer.ClearItem();
        foreach (ServerInfo server in servers) m_reuseGridServer.AddItem(new LoginServerSelectItem.ItemInfo(server));
        m_reuseGridServer.SetPostion(0);
        m_reuseGridServer.UpdateAllCellData();
        m_nSelectServerId = -1;
        int marked = servers.FindLastIndex(server => server.ServerSeq == last);
        if (servers.Count > 0) OnSelectServer(servers[marked >= 0 && marked < m_reuseGridServer.MaxCellCount ? marked : 0].ServerSeq);
    }

    void OnSelectServer(int nServerIndex)
    {
        if (!m_chkManual.Value && nServerIndex == m_nSelectServerId) return;
        m_chkManual.Value = nServerIndex == MANUAL;
        m_nSelectServerId = nServerIndex;
        foreach (LoginServerSelectItem.ItemInfo item in m_reuseGridServer.DataList?.OfType<LoginServerSelectItem.ItemInfo>() ?? [])
            item.selected = item.serverInfo.ServerSeq == nServerIndex;
        Mark(nServerIndex);
        ServiceManager.SendEvent("01_Select Server");
    }

    void Mark(int nServerIndex)
    {
        foreach (LoginServerSelectItem cell in m_reuseGridServer.CellListData?.OfType<LoginServerSelectItem>() ?? []) cell.UpdateAccountData(nServerIndex);
    }

    void OnChangeManualIP()
    {
        if (m_chkManual.Value) Mark(MANUAL);
    }

    void OnClickClose()
    {
        m_closeCallback?.Invoke();
        SelfClose();
    }

    void OnClickConnectServer() => _ = ConnectServer();

    void OnClickConnectLastServer()
    {
        if (m_pAccount.LastConnection.ConnectServerInfo is not { } last) return;
        m_nSelectServerId = last.ServerSeq;
        _ = ConnectServer();
    }

    async Task ConnectServer()
    {
        if (m_nSelectServerId < 0 && !m_chkManual.Value) return;
        if (await ABPatchManager.Instance.StepBuildVersionCheckAsync(false) is PatchBuildState.BuildUpdate or PatchBuildState.Error) return;
        if (await ABPatchManager.Instance.CheckBuildVersionBundleCheck()) return;
        SelfClose();
        if (!m_chkManual.Value) m_pAccount.SetSelectServer(m_nSelectServerId);
        else if (Main.IsDevelopment) m_pAccount.SetSelectManualServer(0, new ServerInfo("수동서버", m_inputIP.Value, 0));
        ConnectionInfo connection = m_pAccount.LastConnection;
        (connection.strId, connection.strPassword) = (m_strId, m_strPassword);
        ServiceManager.SendEvent("01_Enter Server");
        if (connection.ConnectServerInfo is { } server) LoginManager.Instance?.ProcessLogin(server.ServerPublicIP, server.ServerPort);
    }
}
