/*
 * Passes the server's answers about friends to CommunityManager, which holds the state and informs
 * the windows. The answers to adding, removing and accepting take two steps: first the message to
 * the player, then AckRemoveFriend, which drops the entry and requests the lists again.
 */
using Ardo.Badges;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;
using ardo_msg_social;

namespace Ardo.Social;

/// <summary>Receives friend lists and friend requests.</summary>
sealed class FriendsReceiver : FeatureReceiver
{
    /// <summary>
    /// Handles a list of friends or of friend requests. Received and sent requests can arrive in one list, in which the received ones come first.
    /// </summary>
    void sa_social_list(sa_social_list answer)
    {
        List<social_info> list = answer.Social_list ?? [];
        if (answer.Relationship != social_relationship.both_invitation)
            CommunityManager.Instance.AckFriendList(list, answer.Relationship);
        else if (list.Count > 0)
        {
            // With 5 entries and a count of 2, the first 2 are received requests and the other 3
            // sent ones. A count of 7 becomes 5, so that the ranges can't throw.
            int received = Math.Clamp(answer.Recv_invitation_count, 0, list.Count);
            CommunityManager.Instance.AckFriendList(list[..received], social_relationship.recv_invitation);
            CommunityManager.Instance.AckFriendList(list[received..], social_relationship.send_invitation);
        }
        foreach (eUI_TYPE window in (ReadOnlySpan<eUI_TYPE>)[eUI_TYPE.ShowInforMation, eUI_TYPE.UserChoiceMenu, eUI_TYPE.LoveLetterPopup])
            UIManager.Instance?.Refresh(window);
    }

    void sa_add_social(sa_add_social answer)
    {
        // If the answer has no name, the one remembered by SendRequestFriend is used.
        CommunityManager.Instance.ShowRequestMessage(answer.Target_pc_db_id, answer.Target_pc_name ?? "");
        CommunityManager.Instance.AckRemoveFriend(answer.Target_pc_db_id);
    }

    void sa_remove_social(sa_remove_social answer)
    {
        // Needs the entry for its name and must therefore run before the removal.
        CommunityManager.Instance.ShowRemovedMessage(answer.Target_pc_db_id);
        CommunityManager.Instance.AckRemoveFriend(answer.Target_pc_db_id);
    }

    void sa_accept_social(sa_accept_social answer)
    {
        CommunityManager.ShowAcceptedMessage(answer.Target_pc_db_id);
        CommunityManager.Instance.AckRemoveFriend(answer.Target_pc_db_id);
    }

    void sn_notify_add_social(sn_notify_add_social notice)
    {
        CommunityManager.Instance.AckAddFriend(notice.Target_pc_db_id, notice.Target_name ?? "", !notice.Is_cancel);
        // The badge changes at once, without waiting for the list that AckAddFriend has just
        // requested.
        if (notice.Is_cancel) BadgeManager.Instance.RemoveBadge(eBadgeType.FriendItem, notice.Target_pc_db_id);
        else BadgeManager.Instance.AddBadgeData(eBadgeType.FriendItem, notice.Target_pc_db_id);
    }
}
