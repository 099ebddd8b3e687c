using Ardo.Data;
using ardo_msg_chatting;

namespace Ardo.Social;

/// <summary>One line of the chat on the screen.</summary>
public sealed class ChatMainHudSlot : Component
{
    public Label m_lbContent = null!;

    /// <summary>What a line needs, with the room to the next one.</summary>
    public float Height => m_lbContent.Height + 2;

    public void SetData(Chat.Cache pCache)
    {
        string header = Chat.GetHeader(pCache.eType, pCache.isMyChat), tag = Chat.GetColorKui(pCache.eType);
        string author = Label.Escape(pCache.strAuthor),
            content = Label.Escape(LanguageFilter.Instance.filter(pCache.strContent, isNick: false));
        // Lines among friends are coloured whole, others only by their channel.
        m_lbContent.Text = IsException(pCache.eType) ? $"{tag}{header} {author}: {content}[-]" : $"{tag}{header}[-] {author}: {content}";
    }

    static bool IsException(ChattingType_e eType) =>
        eType is ChattingType_e.Whisper or ChattingType_e.Party or ChattingType_e.Guild or ChattingType_e.Recruit;
}
