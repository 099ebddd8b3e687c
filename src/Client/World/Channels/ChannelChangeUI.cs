using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>The copies of this place in which the player can go on; fewer people are in some of them.</summary>
public sealed class ChannelChangeUI : UIBase2D, IUIParam<ChannelChangeUI.ChannelChangeParam>
{
    public ChannelList m_ChannelList = null!;
    public UIReuseScrollView m_ScrollView = null!;
    public Button m_btnClose = null!;

    List<int> m_ChannelInfoList = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.ChannelChangePopup;

    public override void Initialize()
    {
        m_ChannelList.Initialize();
        m_btnClose.Clicked.Add(SelfClose);
    }

    public override void Destroy() => m_ChannelList.Destroy();

    /// <summary>The player's own channel comes first; the server names the others.</summary>
    public void Set(ChannelChangeParam param)
    {
        m_ChannelInfoList = [(int)DataManager.Instance.Access<Data.World>().ZoneChannelID, .. param.ChannelList];
        SetReused();
    }

    void SetReused()
    {
        m_ChannelList.ClearMemberList();
        for (int i = 0; i < m_ChannelInfoList.Count; i++) m_ChannelList.MakeItem(new ChannelList.ChannelData { Index = i, ChannelID = m_ChannelInfoList[i] });
        m_ChannelList.ListUpdate(bUpdate: true);
        m_ScrollView.ResetPosition();
    }

    public readonly record struct ChannelChangeParam(List<int> ChannelList);
}
