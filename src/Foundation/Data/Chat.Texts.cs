using ardo_msg_chatting;

namespace Ardo.Data;

// Formats chat messages.
public sealed partial class Chat
{
    /// <summary>Returns the text before a message of this channel. For whispers it depends on whether the player has sent or received the message.</summary>
    public static string GetHeader(ChattingType_e eType, bool bSend) =>
        eType == ChattingType_e.Whisper ? GetHeaderWhisper(bSend) : ChatHeader(eType);

    public static string GetHeaderWhisper(bool bSend) => LocalizeText.Translation(bSend ? 20402 : 20403);

    /// <summary>Whether messages in this channel are shown in the colours that the server sends for their author.</summary>
    public static bool HasOwnColors(ChattingType_e eType) => eType is >= ChattingType_e.All and <= ChattingType_e.Guild;

    /// <summary>Returns a message as a single line of text.</summary>
    public static string ChatToText(Cache cache, string strPlayerName)
    {
        bool sent = cache.eType == ChattingType_e.Whisper && strPlayerName == cache.strAuthor;
        return $"{GetHeader(cache.eType, sent)} {(sent ? cache.strTarget : cache.strAuthor)} : {cache.strContent}";
    }

    /// <summary>Returns the text with markup tags for a colour.</summary>
    public static string ColorKUITagMSG(Color color, string strMessage) =>
        $"[{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}]{strMessage}[-]";

    public static string GetEmoticonSpriteName(emoticon_meta.emoticon_data? pMetaData) => pMetaData?.Emoticon_name ?? "";
}
