using Ardo.Ui;

namespace Ardo.Social;

/// <summary>The window for friends, suggested players, and friend requests.</summary>
public sealed class FriendUI : UIBaseMenuCommon
{
    public UIToggleGroup m_tgMain = null!;
    public FriendInfo m_FriendInfo = null!;

    /// <summary>The lists, in the order of their tabs.</summary>
    public enum eFRIEND_TYPE
    {
        GameFriend,
        RecommendFriend,

        /// <summary>Friend requests that the player has received.</summary>
        AckFriend,

        /// <summary>Friend requests that the player has sent.</summary>
        RequestFriend,
        End,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.FriendMain;

    public override void Initialize()
    {
        m_tgMain.SetEvent((index, on) =>
        {
            if (on && (eFRIEND_TYPE)index != m_FriendInfo.eFriendType) ShowTab((eFRIEND_TYPE)index);
        });
        On<Message.CommunityFriendRefresh>(m_FriendInfo.OnCommunityFriendRefresh);
        On<Message.CommunityFriendRequest>(m_FriendInfo.OnCommunityFriendRequest);
    }

    public void ShowTab(eFRIEND_TYPE type)
    {
        m_tgMain.Check((int)type, bUseEvent: false);
        m_FriendInfo.SetFriendInfo(type);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // After a proposal, the buttons to propose to other friends have to disappear, so the list is requested again.
        On<Message.CommunityCoupleModify>(_ => m_FriendInfo.OnCommunityFriendRequest());
        // When the player joins or leaves a guild, other friends can be invited to the guild, so the list is requested again.
        On<Message.GuildOwnChange>(_ => CommunityManager.Renew());
        ShowTab(eFRIEND_TYPE.GameFriend);
    }
}
