namespace Ardo.Social;

// The button to send the other player a friend request.
public sealed partial class UserChoiceMenuUI
{
    public Button m_btnAddFriend = null!;

    string m_strOtherInstantName = "";

    void SetFriend(string name)
    {
        m_strOtherInstantName = name;
        m_btnAddFriend.DisabledReason = CommunityManager.FriendRequestProblem(name);
    }

    [Bound]
    void OnClickAddFriend()
    {
        CommunityManager.Instance.SendRequestFriend(0, m_nOtherInstantId, m_strOtherInstantName);
        SelfClose();
    }
}
