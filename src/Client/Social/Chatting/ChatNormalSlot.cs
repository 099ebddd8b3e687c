using Ardo.Data;
using Ardo.People;
using ardo_msg_chatting;
using emoticon_meta;

namespace Ardo.Social;

/// <summary>A chat line with its author's picture. The player's own lines are on the right.</summary>
public sealed class ChatNormalSlot : Component
{
    const int LEVEL = 50022;
    const float EDGE = 262, PORTRAIT = 52, HEAD = 24, PADDING = 14, SHORTEST = 44;
    const int JOIN = 50;
    const string OTHERS = "card", OWN = "tip", TINTED = "balloon";

    public Sprite m_CharImage = null!, m_Dialog = null!, m_EmojiSprite = null!;
    public Label m_CharName = null!, m_Message = null!;

    /// <summary>
    /// The button that opens a web link in the line, or else the menu for its author, and the button to join the group that the line recruits for.
    /// </summary>
    public Button m_btnLink = null!, m_btnJoin = null!;

    int m_nUnitInstanceID;
    string? m_strLink;
    Color m_default;
    Chat.Cache? m_call;

    /// <summary>The height that the line needs, in UI units.</summary>
    public float Height { get; private set; }

    public void SetData(Chat.Cache pCache)
    {
        bool mine = pCache.isMyChat;
        m_nUnitInstanceID = mine ? 0 : pCache.UnitInstanceID;
        bool recruit = pCache.eType == ChattingType_e.Recruit;
        m_call = recruit ? pCache : null;
        m_btnJoin.Active = recruit && !mine;
        m_CharImage.Active = !mine;
        m_CharImage.SpriteName = CharacterThumbnails.OfCharacter(pCache.CharMetaID);
        m_CharName.Text = Head(pCache);
        m_CharName.Align = mine ? TextAlign.Right : TextAlign.Left;
        emoticon_data? picture = Emoticons.Read(pCache.strContent);
        m_EmojiSprite.Active = picture is not null;
        m_Dialog.Active = m_Message.Active = picture is null;
        Vector2 size = picture is null ? Write(recruit ? ChatRecruitSlot.TextOf(pCache) : pCache.strContent) : Draw(picture);
        float left = mine ? EDGE - size.X : -EDGE + PORTRAIT;
        m_CharName.Node.LocalPosition = new(mine ? EDGE - (m_CharName.Width / 2) : -EDGE + PORTRAIT + (m_CharName.Width / 2), -HEAD / 2, 0);
        m_CharImage.Node.LocalPosition = new(-EDGE + 20, -22, 0);
        m_Dialog.Node.LocalPosition = m_EmojiSprite.Node.LocalPosition = new(left + (size.X / 2), -HEAD - (size.Y / 2), 0);
        m_Message.Node.LocalPosition = new(left + PADDING + (m_Message.Width / 2), -HEAD - (PADDING / 2), 0);
        Height = Math.Max(HEAD + size.Y, mine ? 0 : SHORTEST);
        m_strLink = picture is null ? ChatLink.Find(pCache.strContent) : null;
        m_btnLink.Active = m_strLink is not null || m_nUnitInstanceID != 0;
        (m_btnLink.Width, m_btnLink.Height, m_btnLink.Node.LocalPosition) = ((int)size.X, (int)size.Y, m_Dialog.Node.LocalPosition);
        // Some lines have colours of their own.
        m_Message.Color = Color.TryParse(pCache.Color_, out Color words) ? words : m_default;
        Color? box = recruit ? ChatRecruitSlot.ColorOf(pCache) : Color.TryParse(pCache.BoxColor, out Color chosen) ? chosen : null;
        (m_Dialog.SpriteName, m_Dialog.Color) = (box is not null ? TINTED : mine ? OWN : OTHERS, box ?? Color.White);
        if (!m_btnJoin.Active) return;
        m_btnJoin.Node.LocalPosition = new(left + (m_btnJoin.Width / 2), -Height - (JOIN / 2), 0);
        Height += JOIN;
    }

    protected override void OnCreated() => m_default = m_Message.Color;

    [Bound]
    void OnClickURLLink()
    {
        if (m_strLink is not null) ChatLink.Ask(m_strLink);
        else OnClickCharChoice();
    }

    [Bound]
    void OnClickJoin()
    {
        if (m_call is not null) ChatRecruitSlot.OnClickJoin(m_call);
    }

    [Bound]
    void OnClickCharChoice()
    {
        if (m_nUnitInstanceID != 0) MessageSender.Instance.CharChoiceEnable([m_nUnitInstanceID]);
    }

    static string Head(Chat.Cache pCache)
    {
        string time = pCache.time_ == 0 ? "" : UiFormat.HourToSecond(UiFormat.Local(pCache.time_));
        string header = Chat.GetHeader(pCache.eType, pCache.isMyChat), tag = Chat.GetColorKui(pCache.eType);
        string who = pCache.isMyChat ? pCache.eType == ChattingType_e.Whisper ? pCache.strTarget : "" : pCache.strAuthor;
        // Guild news have the channel's name as their author. The level would be that of the guild's master.
        if (who == header) return $"{tag}{header}[-]  {time}";
        string level = pCache is { isMyChat: false, Level: > 0 } ? $"  {LocalizeText.Translation(LEVEL, pCache.Level)}" : "";
        return $"{tag}{header}[-] {Label.Escape(who)}{level}  {time}";
    }

    /// <summary>Shows a text in a speech bubble of the text's size, and returns that size.</summary>
    Vector2 Write(string words)
    {
        m_Message.Text = ChatLink.Mark(Label.Escape(LanguageFilter.Instance.filter(words, isNick: false)));
        Vector2 size = new(m_Message.TextSize.X + (2 * PADDING), m_Message.TextSize.Y + PADDING);
        (m_Dialog.Width, m_Dialog.Height) = ((int)size.X, (int)size.Y);
        return size;
    }

    /// <summary>Shows an emoticon, and returns the size of its frame.</summary>
    Vector2 Draw(emoticon_data picture)
    {
        m_EmojiSprite.SpriteName = Chat.GetEmoticonSpriteName(picture);
        bool big = picture.Size == EmoticonSize_e.Big;
        (m_EmojiSprite.Width, m_EmojiSprite.Height) = big ? (376, 98) : (55, 55);
        return big ? new(376, 112) : new(86, 62);
    }
}
