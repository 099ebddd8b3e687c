using Ardo.Badges;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Friends, people who might be, and the wishes of both sides.</summary>
public sealed class FriendUI : UIBaseMenuCommon
{
    public UIToggleGroup m_tgMain = null!;
    public FriendInfo m_FriendInfo = null!;

    /// <summary>The tabs.</summary>
    public enum eFRIEND_TYPE
    {
        GameFriend,
        RecommendFriend,

        /// <summary>Who has asked the player.</summary>
        AckFriend,

        /// <summary>Whom the player has asked.</summary>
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
        // Whoever has asked one friend for more asks no other.
        On<Message.CommunityCoupleModify>(_ => m_FriendInfo.OnCommunityFriendRequest());
        // Who is in which guild, and who may ask whom into one.
        On<Message.GuildOwnChange>(_ => CommunityManager.Renew());
        // Whoever was told that somebody asks for him finds that at once.
        bool isAsked = BadgeManager.Instance.GetBadgeIds(eBadgeType.FriendItem).Count > 0;
        ShowTab(isAsked ? eFRIEND_TYPE.AckFriend : eFRIEND_TYPE.GameFriend);
    }
}
