using Ardo.Data;
using ardo_msg_chatting;

namespace Ardo.Social;

/// <summary>One line of the chat on the screen.</summary>
public sealed class ChatMainHudSlot : Component
{
    const int SHOWS = 78067;

    public Label m_lbContent = null!;

    /// <summary>Opens what somebody shows.</summary>
    public Button m_btnShown = null!;

    int m_nUnit;

    /// <summary>What a line needs, with the room to the next one.</summary>
    public float Height => m_lbContent.Height + 2;

    public void SetData(Chat.Cache pCache)
    {
        (m_nUnit, m_btnShown.Active) = (pCache.UnitInstanceID, pCache.nShownItem != 0);
        string header = Chat.GetHeader(pCache.eType, pCache.isMyChat), tag = Chat.GetColorKui(pCache.eType);
        string author = Label.Escape(pCache.strAuthor),
            content = pCache.nShownItem != 0 ? LocalizeText.Translation(SHOWS, Items.ItemManager.GetItemNameWithColor(pCache.nShownItem))
                : Label.Escape(LanguageFilter.Instance.filter(pCache.strContent, isNick: false));
        // Lines among friends are coloured whole, others only by their channel.
        m_lbContent.Text = IsException(pCache.eType) ? $"{tag}{header} {author}: {content}[-]" : $"{tag}{header}[-] {author}: {content}";
    }

    [Bound]
    void OnClickShown() => Net.NetworkManager.Instance?.cq_proud_item_info(m_nUnit);

    static bool IsException(ChattingType_e eType) =>
        eType is ChattingType_e.Whisper or ChattingType_e.Party or ChattingType_e.Guild or ChattingType_e.Recruit;
}
