/*
 * Shows one ChatWhisperItem as a row, and turns clicks on it into a request for the character's
 * details or into a whisper conversation.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>A row of those to whom the player might whisper; only who is there can hear him.</summary>
public sealed class ChatWhisperItemInfo : Row<ChatWhisperItem>
{
    const int NO_GUILD = 50416;

    public Sprite m_sprCharImg = null!;
    public Label m_lbCharLevel = null!, m_lbCharName = null!, m_lbGuildName = null!, m_lbPower = null!;
    public Node m_objOffline = null!;
    public Button m_btn1 = null!;

    protected override void Show(ChatWhisperItem item)
    {
        m_sprCharImg.SpriteName = item.strCharImg;
        m_lbCharLevel.Text = $"Lv.{item.nCharLevel}";
        m_lbCharName.Text = Label.Escape(item.strCharName);
        m_lbGuildName.Text = item.strGuildName.Length > 0 ? Label.Escape(item.strGuildName) : LocalizeText.Translation(NO_GUILD);
        m_lbPower.Text = item.strCharPower;
        (m_btn1.Active, m_objOffline.Active) = (item.bContact, !item.bContact);
    }

    [Bound]
    void OnClickCharacter()
    {
        // Without a positive database id there is nobody to look up, so the click does nothing.
        if (Data.lDbId > 0) NetworkManager.Instance?.cq_zone_other_character_info(0, Data.lDbId);
    }

    /// <summary>
    /// The item holds the picture but no character meta id, hence the 0. ChatUI.Whisper closes all
    /// menus before it opens the conversation.
    /// </summary>
    [Bound]
    void OnClickBtn() => ChatUI.Whisper(Data.strCharName, 0, Data.nCharLevel, Data.strCharImg);
}
