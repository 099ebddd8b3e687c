using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Lists the channels of the zone, which are copies of it with other players.</summary>
public sealed class ChannelChangeUI : UIBase2D, IUIParam<ChannelChangeUI.ChannelChangeParam>
{
    public RowPool<int> m_ChannelList = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ChannelChangePopup;

    /// <summary>Lists the player's own channel, then the others, which the server has sent.</summary>
    public void Set(ChannelChangeParam param) =>
        m_ChannelList.Fill([(int)DataManager.Instance.Access<Data.World>().ZoneChannelID, .. param.ChannelList]);

    public readonly record struct ChannelChangeParam(List<int> ChannelList);
}
