using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>A row of the server list.</summary>
public sealed class LoginServerSelectItem : Row<ServerInfo>
{
    public Label m_lbServerName = null!, m_lbCharCount = null!;

    /// <summary>The labels for the server's load: low, medium, high and closed. Only the one for the current state is shown.</summary>
    public List<Label> m_listLbServerState = [];
    public Node m_objVote = null!, m_objNew = null!, m_objSelected = null!, m_creationLimited = null!;

    protected override void Show(ServerInfo server)
    {
        m_lbServerName.Text = server.ServerName;
        m_lbCharCount.Text = $"[{server.charCount}]";
        for (int i = 0; i < m_listLbServerState.Count; i++) m_listLbServerState[i].Node.Active = i == server.serverState;
        m_objVote.Active = server.serverManage == 2;
        m_objNew.Active = server.serverManage == 1;
        m_creationLimited.Active = server.PcCreate == "N";
    }

    protected override void ShowChosen(bool chosen) => m_objSelected.Active = chosen;
}
