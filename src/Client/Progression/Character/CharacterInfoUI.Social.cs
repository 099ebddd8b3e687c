using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Social;
using Ardo.Ui;

namespace Ardo.Progression;

// Sending a friend request or a whisper to the viewed player.
public sealed partial class CharacterInfoUI
{
    const int MOST_FOUND = 5, AWAY = 900992482;

    public Button m_btnFriend = null!, m_btnOpenChat = null!;

    void InitializeSocial()
    {
        m_btnOpenChat.Clicked.Add(() => NetworkManager.Instance?.cq_search_character(Viewed.OtherInfo?.Name ?? "", 0, MOST_FOUND));
        On<Message.CharSearchCharacter>(OnUpdateCharcterSearch);
    }

    [Bound]
    void OnClickFriendReq()
    {
        m_btnFriend.isEnabled = false;
        CommunityManager.Instance.SendRequestFriend(Viewed.GetOtherDbId(), 0, Viewed.OtherInfo?.Name ?? "");
    }

    /// <summary>Opens the chat if the search has found the viewed player online. The results of searches from another window are ignored.</summary>
    void OnUpdateCharcterSearch()
    {
        if (!Node.ActiveInTree || UIManager.Instance?.IsOpenUI(eUI_TYPE.ChatAddWhisper) == true) return;
        if (DataManager.Instance.Access<Search>().SearchInfoList?.Find(info => info.Pc_name == Viewed.OtherInfo?.Name) is not { } found) return;
        if (found.Is_online)
        {
            ChatUI.Whisper(found.Pc_name, found.Pc_meta_id, found.Pc_level, CharacterThumbnails.OfCharacter(found.Pc_meta_id));
            return;
        }
        m_btnOpenChat.DisabledReason = LocalizeText.Translation(AWAY, Label.Escape(found.Pc_name));
        InGameNoticeUI.ShowFeedbackMessage(m_btnOpenChat.DisabledReason);
    }
}
