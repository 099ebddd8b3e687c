using ardo_msg_chatting;

namespace Ardo.Data;

// Private conversations, one per partner.
public sealed partial class Chat
{
    readonly OrderedDictionary<string, WhisperChat> m_whisperChatData = [];

    /// <summary>All conversations by the partner's name.</summary>
    public OrderedDictionary<string, WhisperChat> GetWisperList => m_whisperChatData;

    /// <summary>Returns the conversation with a player, and creates it if there is none.</summary>
    public WhisperChat AddWhisperCompanion(string strTarget, int nCharMetaID, int nLevel, string strCharImage)
    {
        if (!m_whisperChatData.TryGetValue(strTarget, out WhisperChat? whisper))
            m_whisperChatData[strTarget] = whisper = new(strTarget) { CharMetaID = nCharMetaID, Level = nLevel, CharImage = strCharImage };
        return whisper;
    }

    public void RemoveWhisperChat(string strTarget)
    {
        if (m_whisperChatData.Remove(strTarget, out WhisperChat? whisper)) whisper.liCacheList.Clear();
    }

    /// <summary>Deletes a conversation and its messages in the whisper channel.</summary>
    public void RemoveWhisperChat(WhisperChat whisperChat)
    {
        GetChatList(ChattingType_e.Whisper).RemoveAll(whisperChat.liCacheList.Contains);
        RemoveWhisperChat(whisperChat.strTarget);
    }

    public bool isWhisperNewMessage() => m_whisperChatData.Values.Any(whisper => whisper.isNewMessage);

    void AddWhisper(Cache cache)
    {
        WhisperChat whisper = AddWhisperCompanion(cache.isMyChat ? cache.strTarget : cache.strAuthor, 0, 0, "");
        whisper.liCacheList.Add(cache);
        // The player's own message marks the conversation as read.
        (whisper.isNewMessage, whisper.lastUpdateTime, whisper.strLastContent) = (!cache.isMyChat, cache.time_, cache.strContent);
        // The player's own messages contain no data about the partner.
        if (cache.isMyChat) return;
        // The partner's first message doesn't replace the data with which the conversation was started; later messages do.
        bool known = whisper.UnitInstanceID != 0;
        if (known || whisper.CharMetaID == 0) whisper.CharMetaID = cache.CharMetaID;
        if (known || whisper.Level == 0) whisper.Level = cache.Level;
        whisper.UnitInstanceID = cache.UnitInstanceID;
    }

    /// <summary>A private conversation with another player.</summary>
    public sealed class WhisperChat(string target)
    {
        public string strTarget => target;

        public List<Cache> liCacheList { get; } = [];

        public string strLastContent { get; set; } = "";

        public long lastUpdateTime { get; set; }

        public bool isNewMessage { get; set; }

        public int CharMetaID { get; set; }

        public int UnitInstanceID { get; set; }

        public int Level { get; set; }

        public string CharImage { get; set; } = "";
    }
}
