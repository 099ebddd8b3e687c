using System.Text.Json.Serialization;
using ardo_msg_chatting;

namespace Ardo.Data;

public sealed partial class Chat
{
    /// <summary>One message. The names and their order are those of the history files.</summary>
    public sealed record Cache
    {
        public int nSeq;
        public ChattingType_e eType;
        public SystemLanguage languageType = SystemLanguage.Unknown;

        /// <summary>Ticks of universal time; 0 for lines that the client made itself.</summary>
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

        /// <summary>The kind of thing that its author shows; 0 for words.</summary>
        [JsonIgnore]
        public int nShownItem;
    }
}
