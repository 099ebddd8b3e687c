using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_event;

namespace Ardo.Social;

/// <summary>Receives chat lines and emoticons.</summary>
sealed class ChatReceiver : FeatureReceiver
{
    /// <summary>Text id of the name that is shown for announcements without an author.</summary>
    const int REALM = 83049;

    void sa_emoticon_list(sa_emoticon_list answer) => Model<Data.Social>().AddChatEmoticonList(answer.Emoticon_list ?? []);

    void sn_emoticon_add(sn_emoticon_add notice) => Model<Data.Social>().AddChatEmoticon(notice.Emoticon_meta_id, bNew: true);

    void sn_emoticon(sn_emoticon notice) => MessageSender.Instance.GameEnableEmoticon(notice.Unit_instant_id, notice.Emoticon_meta_id);

    void sn_gm_notice_messages(sn_gm_notice_messages notice) => GMNoticeManager.Instance.UpdateList(notice);

    /// <summary>
    /// Adds a line to the chat. Ignores lines of channels that the chat window doesn't have, and lines that recruit for dungeons that the player can't enter.
    /// </summary>
    void sn_chatting(sn_chatting notice)
    {
        if (notice.ChattingType == ChattingType_e.LobbyRoom)
        {
            MessageSender.Instance.CommunityLobbyRoom(notice.Author ?? "", notice.Contents ?? "");
            MessageSender.Instance.TimeSpaceRoomChat(notice.Author ?? "", notice.Contents ?? "");
        }
        if (!Chat.isChattingType(notice.ChattingType)
            || (notice.ChattingType == ChattingType_e.Recruit && !DungeonManager.CanEnterDungeon(notice.Dungeon_meta_id))) return;
        if (notice.ChattingType == ChattingType_e.GM)
        {
            // Announcements contain their text in several languages.
            if (LocalizeText.GetCurLanguage(notice.Contents ?? "") is { Length: > 0 } text) notice.Contents = text;
            if (string.IsNullOrEmpty(notice.Author)) notice.Author = LocalizeText.Translation(REALM);
        }
        if (notice.Author == Model<Data.Account>().CharacterName) Model<ChatDrafts>().Pass(notice.ChattingType);
        Model<Chat>().Add(notice);
        ChatHistory.Keep(notice.ChattingType);
    }

    void sn_chatting_refused(ArdoPacket packet) => Model<ChatDrafts>().Return();
}
