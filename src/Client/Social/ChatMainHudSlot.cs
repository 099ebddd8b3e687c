using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_chatting;
using emoticon_meta;

namespace Ardo.Social;

/// <summary>A chat line on the game screen.</summary>
public sealed class ChatMainHudSlot : Component
{
    const int SHOWS = 78067;

    /// <summary>Size of a small emoticon, which is also the height of its line, and the height of a line with a large emoticon, in UI units.</summary>
    const int SMALL = 30, BIG_LINE = 47;

    public Label m_lbContent = null!;

    /// <summary>Shown instead of the text if the line is an emoticon.</summary>
    public Sprite m_spEmoticon = null!;

    /// <summary>Opens the item that the line shows, its web link, or else the chat window.</summary>
    public Button m_btnShown = null!;

    int m_nUnit, m_nShownItem;
    string? m_strLink;

    /// <summary>The line's height, with the gap to the next line, in UI units.</summary>
    public float Height => Math.Max(m_lbContent.Height + 2, !m_spEmoticon.Active ? 0 : m_spEmoticon.Height > SMALL ? BIG_LINE : SMALL);

    public void SetData(Chat.Cache pCache)
    {
        (m_nUnit, m_nShownItem, m_strLink) = (pCache.UnitInstanceID, pCache.nShownItem, ChatLink.Find(pCache.strContent));
        string header = Chat.GetHeader(pCache.eType, pCache.isMyChat), tag = Chat.GetColorKui(pCache.eType);
        // The header of a sent whisper is "To", so the receiver's name has to follow.
        string author = Label.Escape(pCache is { eType: ChattingType_e.Whisper, isMyChat: true } ? pCache.strTarget : pCache.strAuthor),
            content = pCache.eType == ChattingType_e.Recruit ? ChatRecruitSlot.TextOf(pCache) : Emoticons.Read(pCache.strContent) is not null ? ""
                : pCache.nShownItem != 0 ? LocalizeText.Translation(SHOWS, Items.ItemManager.GetItemNameWithColor(pCache.nShownItem))
                : ChatLink.Mark(Label.Escape(LanguageFilter.Instance.filter(pCache.strContent, isNick: false)));
        emoticon_data? picture = Emoticons.Read(pCache.strContent);
        m_spEmoticon.SpriteName = Chat.GetEmoticonSpriteName(picture);
        (m_spEmoticon.Width, m_spEmoticon.Height) = picture?.Size == EmoticonSize_e.Big ? (170, 45) : (SMALL, SMALL);
        m_spEmoticon.Active = m_spEmoticon.SpriteName.Length > 0;
        // In some channels the whole line is coloured, in others only the header. Guild news has the channel's name as its author, so that name isn't shown
        // twice.
        string who = author == header ? "" : " " + author;
        // Some authors have a colour of their own, for their name and their words.
        m_lbContent.Text = Chat.HasOwnColors(pCache.eType) && Color.TryParse(pCache.Color_, out Color own)
            ? $"{tag}{header}[-]{Chat.ColorKUITagMSG(own, $"{who}: {content}")}"
            : IsException(pCache.eType) ? $"{tag}{header}{who}: {content}[-]" : $"{tag}{header}[-]{who}: {content}";
        m_spEmoticon.Node.LocalPosition = new(m_lbContent.TextSize.X + ((m_spEmoticon.Width - m_lbContent.Width) / 2f) + 4, -Height / 2, 0);
        m_btnShown.Height = (int)Height;
        m_btnShown.Node.LocalPosition = new(0, -Height / 2, 0);
    }

    [Bound]
    void OnClickShown()
    {
        if (m_strLink is not null) ChatLink.Ask(m_strLink);
        else if (m_nShownItem != 0) NetworkManager.Instance?.cq_proud_item_info(m_nUnit);
        else UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.ChatUI, default);
    }

    static bool IsException(ChattingType_e eType) =>
        eType is ChattingType_e.Whisper or ChattingType_e.Party or ChattingType_e.Guild or ChattingType_e.Recruit;
}
