using Ardo.Data;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using ardo_msg_lobby;

namespace Ardo.Account;

/// <summary>Lists all characters of the account by server, the last played one first. Selecting a character logs in and enters the world with it.</summary>
public sealed class LoginWithCharacterUI : UIBase2D
{
    const int TAKE_GIFTS = 900999509;

    /// <summary>A server on which the account has characters.</summary>
    public sealed record ServerInfo(int ServerSeq, string strServerName, int charCount);

    public RowPool<ServerInfo> m_reuseGridServer = null!;
    public RowPool<LobbyCharacterInfo> m_reuseGridChar = null!;

    string m_strSelectedServer = "";

    static Data.Account m_pAccount => DataManager.Instance.Access<Data.Account>();

    static bool IsWaiting => UIManager.Instance?.IsWaiting() == true;

    public override eUI_TYPE GetUIType() => eUI_TYPE.LoginWithChar;

    public override void Initialize()
    {
        On(m_reuseGridServer.Chosen, OnChangeServer);
        On(m_reuseGridChar.Pressed, OnSelectChar);
    }

    public override eBACK_TYPE Back()
    {
        if (IsWaiting) return eBACK_TYPE.FALSE;
        OnClickClose();
        return eBACK_TYPE.TRUE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_strSelectedServer = "";
        m_reuseGridChar.Fill([]);
        UpdateServerList();
        int last = m_pAccount.LastConnection.ConnectServerInfo?.ServerSeq ?? 0;
        // If the last used server has no characters, the player chooses a server.
        m_reuseGridServer.Choose(last == 0 ? _ => true : server => server.ServerSeq == last);
    }

    /// <summary>Shows the characters that the server has sent.</summary>
    public void UpdateCharList(IEnumerable<LobbyCharacterInfo> charList)
    {
        m_reuseGridChar.Fill(charList.OrderByDescending(LoginSelectCharItem.LastPlayed));
        m_reuseGridChar.ScrollToStart();
        UpdateServerList();
    }

    void UpdateServerList()
    {
        int chosen = m_reuseGridServer.ChosenData?.ServerSeq ?? 0;
        m_reuseGridServer.Fill((m_pAccount.GetServerList() ?? [])
            .Where(count => count.PcCount > 0 && m_pAccount.GetServerInfo(count.ServerSeq) is not null)
            .Select(count => new ServerInfo(count.ServerSeq, m_pAccount.GetServerInfo(count.ServerSeq)!.ServerName, count.PcCount)));
        // Rows are compared as records: if a server's number of characters has changed, its row counts as a new one and isn't selected any more. It is selected
        // again by the server's id.
        if (chosen != 0 && !m_reuseGridServer.HasChosen) m_reuseGridServer.Choose(server => server.ServerSeq == chosen);
    }

    void OnChangeServer(ServerInfo chosen)
    {
        if (chosen.strServerName == m_strSelectedServer) return;
        m_reuseGridChar.Fill([]);
        LeaveServer();
        m_strSelectedServer = chosen.strServerName;
        ConnectionInfo connection = m_pAccount.LastConnection;
        if (m_pAccount.GetServerInfo(chosen.ServerSeq) is not { ServerPublicIP: not "" } server || connection.strId == ""
            || connection.strPassword == "") return;
        m_pAccount.SetSelectServer(server.ServerSeq);
        LoginManager.Instance?.ProcessLogin(server.ServerPublicIP, server.ServerPort);
    }

    void OnSelectChar(LobbyCharacterInfo info)
    {
        if (IsWaiting) return;
        if (!m_pAccount.CheckNeesdSelectReturnCharacter())
        {
            Enter(info);
            return;
        }
        MsgBoxUI.ShowTwoButtonMessage("", LocalizeText.Translation(TAKE_GIFTS), () =>
        {
            m_pAccount.bReturnAccount = false;
            m_pAccount.LobbyCharData.SetReturnCharacter(info.Db_id, true);
            Enter(info);
        });
    }

    static void Enter(LobbyCharacterInfo info)
    {
        m_pAccount.SetCharacterDbID(info.Db_id);
        m_pAccount.SetCharacterMetaId(info.Meta_id);
        m_pAccount.SetCharacterName(info.Name);
        m_pAccount.SetCharacterJob(info.JobType);
        ServiceProvider provider = ServiceManager.Instance.GetServiceProvider();
        provider.GetAnalytics().SendLoginInfo(info.Level, (eLoginType)provider.GetAccount().GetUserData.loginType.Value, info.JobType);
        DataManager.Instance.Access<Data.World>().InitLoadTable();
        NetworkManager.Instance?.cq_zone_enter(info.Db_id, 0, 0);
    }

    static void LeaveServer()
    {
        if (NetworkManager.Instance is { IsConnected: true } network) network.cq_auth_logout(eSceneTrasition.None);
    }

    [Bound]
    void OnClickClose()
    {
        if (IsWaiting) return;
        SelfClose();
        LeaveServer();
    }
}
