using Ardo.Data;
using Ardo.People;
using ardo_msg_chatting;
using emoticon_meta;

namespace Ardo.Social;

/// <summary>A chat line with its author's picture. The player's own lines are on the right.</summary>
public sealed class ChatNormalSlot : Component
{
    const int LEVEL = 50022;
    const float EDGE = 262, PORTRAIT = 52, HEAD = 24, PADDING = 9, SIDE = 20, SHORTEST = 44;
    const int JOIN = 50, TWO_LINES = 30;

    /// <summary>The width of the text in a speech bubble, for the player's own lines and for those of others.</summary>
    const int OWN_WIDTH = 352, OTHERS_WIDTH = 312;

    static readonly Color s_own = new(0x69 / 255f, 0x64 / 255f, 0x4F / 255f), s_others = new(0x4D / 255f, 0x46 / 255f, 0x34 / 255f);

    public Sprite m_CharImage = null!, m_Dialog = null!, m_EmojiSprite = null!;
    public Label m_CharName = null!, m_Message = null!;

    /// <summary>
    /// The button that opens a web link in the line, or else the menu for its author, and the button to join the group that the line recruits for.
    /// </summary>
    public Button m_btnLink = null!, m_btnJoin = null!;

    int m_nUnitInstanceID;
    string m_strWords = "";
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
        m_Message.Width = mine ? OWN_WIDTH : OTHERS_WIDTH;
        Vector2 size = picture is null ? Write(recruit ? ChatRecruitSlot.TextOf(pCache) : pCache.strContent) : Draw(picture);
        float left = mine ? EDGE - size.X : -EDGE + PORTRAIT;
        m_CharName.Node.LocalPosition = new(mine ? EDGE - (m_CharName.Width / 2) : -EDGE + PORTRAIT + (m_CharName.Width / 2), -HEAD / 2, 0);
        m_CharImage.Node.LocalPosition = new(-EDGE + 20, -22, 0);
        m_Dialog.Node.LocalPosition = m_EmojiSprite.Node.LocalPosition = new(left + (size.X / 2), -HEAD - (size.Y / 2), 0);
        m_Message.Node.LocalPosition = new(left + SIDE + (m_Message.Width / 2), -HEAD - PADDING, 0);
        Height = Math.Max(HEAD + size.Y, mine ? 0 : SHORTEST);
        m_strWords = picture is null ? pCache.strContent : "";
        m_btnLink.Active = ChatLink.Find(m_strWords) is not null || m_nUnitInstanceID != 0;
        (m_btnLink.Width, m_btnLink.Height, m_btnLink.Node.LocalPosition) = ((int)size.X, (int)size.Y, m_Dialog.Node.LocalPosition);
        // Some authors have colours of their own.
        bool colored = Chat.HasOwnColors(pCache.eType);
        m_Message.Color = colored && Color.TryParse(pCache.Color_, out Color words) ? words : m_default;
        m_Dialog.Color = recruit ? ChatRecruitSlot.ColorOf(pCache) : colored && Color.TryParse(pCache.BoxColor, out Color box) ? box : mine ? s_own : s_others;
        if (!m_btnJoin.Active) return;
        m_btnJoin.Node.LocalPosition = new(left + (m_btnJoin.Width / 2), -Height - (JOIN / 2), 0);
        Height += JOIN;
    }

    protected override void OnCreated() => m_default = m_Message.Color;

    [Bound]
    void OnClickURLLink()
    {
        if (ChatLink.Touched(m_Message, m_strWords) is { } address) ChatLink.Ask(address);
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
        // Guild news has the channel's name as its author, and the level of the guild's master, so both are left out.
        if (who == header) return $"{tag}{header}[-]  {time}";
        string level = pCache is { isMyChat: false, Level: > 0 } ? $"  {LocalizeText.Translation(LEVEL, pCache.Level)}" : "";
        return $"{tag}{header}[-] {Label.Escape(who)}{level}  {time}";
    }

    /// <summary>Shows a text in a speech bubble of the text's size, and returns that size.</summary>
    Vector2 Write(string words)
    {
        m_Message.Text = ChatLink.Mark(Label.Escape(LanguageFilter.Instance.filter(words, isNick: false)));
        // A text of several lines fills the whole width.
        bool wraps = m_Message.TextSize.Y >= TWO_LINES;
        Vector2 size = new((wraps ? m_Message.Width : m_Message.TextSize.X) + (2 * SIDE), m_Message.TextSize.Y + (2 * PADDING));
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
