using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>A channel in its window; a press goes there.</summary>
public sealed class ChannelItemInfo : UIReuseScrollViewCell
{
    const int NAME = 900973546;

    public Label m_lbChannelName = null!;
    public Button m_btnChangeChannel = null!;

    /// <summary>Shown on the channel in which the player is.</summary>
    public Node m_SelectImage = null!;

    int m_nIndex;
    int m_ChannelID;

    public override int Index => m_nIndex;

    public override void Initialize() => m_btnChangeChannel.Clicked.Add(OnChangeChannel);

    public override void UpdateData(IReuseCellData CellData)
    {
        if (CellData is not ChannelList.ChannelData data) return;
        (m_nIndex, m_ChannelID) = (data.Index, data.ChannelID);
        m_lbChannelName.Text = LocalizeText.Translation(NAME, m_ChannelID);
        m_SelectImage.Active = m_ChannelID == DataManager.Instance.Access<Data.World>().ZoneChannelID;
    }

    void OnChangeChannel()
    {
        if (!m_SelectImage.Active) NetworkManager.Instance?.cq_local_channel_enter(m_ChannelID);
    }
}
