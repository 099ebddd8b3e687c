using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>The copies of this place in which the player can go on; fewer people are in some of them.</summary>
public sealed class ChannelChangeUI : UIBase2D, IUIParam<ChannelChangeUI.ChannelChangeParam>
{
    public RowPool<int> m_ChannelList = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ChannelChangePopup;

    /// <summary>The player's own channel comes first; the server names the others.</summary>
    public void Set(ChannelChangeParam param) =>
        m_ChannelList.Fill([(int)DataManager.Instance.Access<Data.World>().ZoneChannelID, .. param.ChannelList]);

    public readonly record struct ChannelChangeParam(List<int> ChannelList);
}
