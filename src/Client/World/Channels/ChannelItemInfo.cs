using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>A channel in the list. A tap switches to it.</summary>
public sealed class ChannelItemInfo : Row<int>
{
    const int NAME = 900973546;

    public Label m_lbChannelName = null!;

    /// <summary>Marks the channel in which the player is.</summary>
    public Node m_SelectImage = null!;

    protected override void Show(int channel)
    {
        m_lbChannelName.Text = LocalizeText.Translation(NAME, channel);
        m_SelectImage.Active = channel == DataManager.Instance.Access<Data.World>().ZoneChannelID;
    }

    [Bound]
    void OnChangeChannel()
    {
        if (!m_SelectImage.Active) NetworkManager.Instance?.cq_local_channel_enter(Data);
    }
}
