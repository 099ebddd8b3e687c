using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;
using ardo_msg_social;

namespace Ardo.Social;

/// <summary>Sends requests about friends to the server, and passes its answers on to the windows.</summary>
public sealed class CommunityManager : Singleton<CommunityManager>
{
    const int SENT = 50531, TAKEN_BACK = 50543, DECLINED = 50529, NOBODY = 50498, NOBODY_CALLED_SO = 50499;
    const int WISHES = 83010, ARE_FRIENDS = 83011, FRIENDS_ALREADY = 83012, ASKED_ALREADY = 83013;

    string m_strSearch = "", m_strRequestName = "";

    /// <summary>Database ids of players whose friend request has arrived since the last list of requests.</summary>
    readonly HashSet<long> m_asked = [];

    /// <summary>The list that is being searched.</summary>
    social_relationship m_eSearched;

    /// <summary>The list that the last request changed. The server's answer doesn't name it.</summary>
    public FriendUI.eFRIEND_TYPE eFriendType { get; set; }

    static Friend Model => DataManager.Instance.Access<Friend>();

    social_relationship Changed => Friend.GetType((int)eFriendType);

    public void SendFriendList(FriendUI.eFRIEND_TYPE efriendUIType, string strSearch)
    {
        (m_strSearch, m_eSearched) = (strSearch = strSearch.Trim(), Friend.GetType((int)efriendUIType));
        NetworkManager.Instance?.cq_social_list_wait(Friend.GetType((int)efriendUIType), strSearch);
    }

    /// <param name="nInstantId">Instance id of a visible player, whose database id isn't known.</param>
    public void SendRequestFriend(long lDbId, int nInstantId, string strName)
    {
        (m_strRequestName, eFriendType) = (strName, FriendUI.eFRIEND_TYPE.RecommendFriend);
        NetworkManager.Instance?.cq_add_social(lDbId, nInstantId, strName);
    }

    public void SendRemoveFriend(long lDbId, FriendUI.eFRIEND_TYPE eType)
    {
        eFriendType = eType;
        NetworkManager.Instance?.cq_remove_social(lDbId, eType);
    }

    public void SendAcceptFriend(long lDbId)
    {
        eFriendType = FriendUI.eFRIEND_TYPE.AckFriend;
        NetworkManager.Instance?.cq_accept_social(lDbId);
    }

    /// <summary>
    /// Requests the friends, and the sent and received friend requests again. Several windows need these lists to know who can still get a friend request.
    /// </summary>
    internal static void Renew()
    {
        foreach (social_relationship list in (ReadOnlySpan<social_relationship>)[social_relationship._friend, social_relationship.recv_invitation,
            social_relationship.send_invitation])
            NetworkManager.Instance?.cq_social_list(list, "");
    }

    /// <summary>Handles a list of friends or requests: a complete one, or the result of a search.</summary>
    public void AckFriendList(List<social_info> infos, social_relationship eType)
    {
        string search = eType == m_eSearched ? m_strSearch : "";
        if (eType == m_eSearched) m_strSearch = "";
        if (search.Length == 0)
        {
            if (eType == social_relationship._friend) TellOfYes(infos);
            Model.SetFriendList(eType, infos);
            if (eType == social_relationship.recv_invitation)
            {
                m_asked.Clear();
                foreach (social_info info in infos) BadgeManager.Instance.AddBadgeData(eBadgeType.FriendItem, info.Pc_db_id);
            }
        }
        else
        {
            infos = infos.FindAll(info => info.Name?.Contains(search, StringComparison.Ordinal) == true || IsCodeOf(search, info));
            if (infos.Count == 0) MsgBoxUI.Show(LocalizeText.Translation(NOBODY), LocalizeText.Translation(NOBODY_CALLED_SO, Label.Escape(search)));
            Model.SetFilteredList(infos);
        }
        MessageSender.Instance.CommunityFriendRefresh((FriendUI.eFRIEND_TYPE)(eType - 1), true, search);
        MessageSender.Instance.PartyInviteRefresh(PartyInviteBaseLayer.eCATEGORY.Friend, null);
        MessageSender.Instance.CommunityCoupleFriendRefresh();
    }

    /// <summary>Whether the search text is this player's friend code, which is the id of his character.</summary>
    static bool IsCodeOf(string search, social_info info) => long.TryParse(search, out long code) && code == info.Pc_db_id;

    /// <summary>Tells the player which of his friend requests have been accepted.</summary>
    static void TellOfYes(List<social_info> friends)
    {
        foreach (social_info friend in friends.Where(friend => Model.GetFriendInfo(social_relationship._friend, friend.Pc_db_id).nCharDbId == 0))
            if (Model.RemoveFriendInfo(social_relationship.send_invitation, friend.Pc_db_id)) Say(ARE_FRIENDS, friend.Name ?? "");
    }

    /// <summary>Removes a player from the list that was changed last, because the friendship has ended or the request has been answered.</summary>
    public void AckRemoveFriend(long lDbId)
    {
        Model.RemoveFriendInfo(Changed, lDbId);
        MessageSender.Instance.CommunityFriendRefresh(eFriendType, false, "");
        BadgeManager.Instance.RemoveBadge(eBadgeType.FriendItem, lDbId);
        Renew();
    }

    /// <summary>Handles a friend request that another player has sent or withdrawn.</summary>
    public void AckAddFriend(long lDbId, string strName, bool bWishes)
    {
        if (!bWishes) m_asked.Remove(lDbId);
        else if (m_asked.Add(lDbId)) Say(WISHES, strName);
        Renew();
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.FriendMain) == true) MessageSender.Instance.CommunityFriendRequest();
    }

    /// <summary>Tells the player that his request was sent, or, if the other player had asked him before, that they are friends now.</summary>
    public void ShowRequestMessage(long lDbId, string strRequestName)
    {
        string name = strRequestName.Length > 0 ? strRequestName : m_strRequestName;
        m_strRequestName = "";
        Say(Model.RemoveFriendInfo(social_relationship.recv_invitation, lDbId) | m_asked.Remove(lDbId) ? ARE_FRIENDS : SENT, name);
    }

    public static void ShowAcceptedMessage(long lDbId)
    {
        if (Model.GetFriendInfo(social_relationship.recv_invitation, lDbId) is { nCharDbId: > 0 } other) Say(ARE_FRIENDS, other.strCharName);
    }

    /// <summary>
    /// Tells the player that a request was withdrawn or declined. Must be called while the other player is still in the list. There is no message when a
    /// friendship ends.
    /// </summary>
    public void ShowRemovedMessage(long lDbId)
    {
        if (Model.GetFriendInfo(Changed, lDbId) is not { nCharDbId: > 0 } other) return;
        if (eFriendType == FriendUI.eFRIEND_TYPE.RequestFriend) Say(TAKEN_BACK, other.strCharName);
        else if (eFriendType == FriendUI.eFRIEND_TYPE.AckFriend) Say(DECLINED, other.strCharName);
    }

    /// <summary>Whether the player can send another player a friend request: the two aren't friends, and no request has been sent yet.</summary>
    public bool IsApplicable(long lDbId) => ReasonAgainst(list => Model.GetFriendInfo(list, lDbId)) == 0;

    public bool IsApplicable(string strName) => ReasonAgainst(list => Model.GetFriendInfo(list, strName)) == 0;

    /// <summary>Returns why a player can't be sent a friend request, as text for a disabled button; empty if he can.</summary>
    public static string FriendRequestProblem(long lDbId) => TextOf(ReasonAgainst(list => Model.GetFriendInfo(list, lDbId)));

    public static string FriendRequestProblem(string strName) => TextOf(ReasonAgainst(list => Model.GetFriendInfo(list, strName)));

    static int ReasonAgainst(Func<social_relationship, Friend.FriendInfo> find) =>
        find(social_relationship._friend).nCharDbId != 0 ? FRIENDS_ALREADY : find(social_relationship.send_invitation).nCharDbId != 0 ? ASKED_ALREADY : 0;

    static string TextOf(int reason) => reason == 0 ? "" : LocalizeText.Translation(reason);

    static void Say(int text, string name) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text, Label.Escape(name)));
}
