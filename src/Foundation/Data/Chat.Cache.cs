using System.Text.Json.Serialization;
using ardo_msg_chatting;

namespace Ardo.Data;

public sealed partial class Chat
{
    /// <summary>A chat message. The history files contain the fields with these names and in this order, which must not change.</summary>
    public sealed record Cache
    {
        public int nSeq;
        public ChattingType_e eType;
        public SystemLanguage languageType = SystemLanguage.Unknown;

        /// <summary>Time in UTC ticks; 0 for messages that the client itself created.</summary>
        [JsonPropertyName("time")]
        public long time_;

        public string strAuthor = "";
        public string strTarget = "";
        public string strContent = "";
        public bool isMyChat;
        public int CharMetaID;
        public int UnitInstanceID;
        public int Level;

        [JsonPropertyName("Color")]
        public string Color_ = "";

        public string BoxColor = "";
        public int ZoneMetaId;
        public int RoomDifficulty;
        public long RoomId;
        public int MatchingCount;

        /// <summary>Id of the item that the message shows; 0 for a text message.</summary>
        [JsonIgnore]
        public int nShownItem;
    }
}
