using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>A server in the list.</summary>
public sealed class LoginServerSelectItem : UIReuseScrollViewCell
{
    /// <summary>A server and whether it is chosen.</summary>
    public sealed class ItemInfo(ServerInfo serverInfo) : IReuseCellData
    {
        public int Index { get; set; }
        public ServerInfo serverInfo { get; } = serverInfo;
        public bool selected { get; set; }
    }

    public Label m_lbServerName = null!, m_lbCharCount = null!;

    /// <summary>One for each load: low, medium, high, closed.</summary>
    public List<Label> m_listLbServerState = [];
    public Node m_objVote = null!, m_objNew = null!, m_objSelected = null!, m_creationLimited = null!;
    public Button m_btnSelect = null!;

    int m_nServerId;

    public Action<int>? OnSelectServer;

    public override void Initialize() => m_btnSelect.Clicked.Add(OnClickSelect);

    void OnClickSelect() => OnSelectServer?.Invoke(m_nServerId);

    public override void UpdateData(IReuseCellData CellData)
    {
        if (CellData is not ItemInfo { serverInfo: var server } item) return;
        m_nServerId = server.ServerSeq;
        m_lbServerName.Text = server.ServerName;
        m_lbCharCount.Text = $"[{server.charCount}]";
        if (server.serverState >= 0 && server.serverState < m_listLbServerState.Count)
            for (int i = 0; i < m_listLbServerState.Count; i++) m_listLbServerState[i].Node.Active = i == server.serverState;
        m_objVote.Active = server.serverManage == 2;
        m_objNew.Active = server.serverManage == 1;
        m_creationLimited.Active = server.PcCreate == "N";
        m_objSelected.Active = item.selected;
    }

    public bool UpdateAccountData(int nServerIndex) => m_objSelected.Active = nServerIndex == m_nServerId;
}
