/*
 * Draws an emoticon, grey while it is locked, and passes clicks up to the ChatEmojiContainer above
 * it.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>An emoticon in the panel.</summary>
public sealed class ChatEmoticonItem : Row<SocialElement>
{
    static readonly Color s_locked = new(128 / 255f, 128 / 255f, 128 / 255f);

    public Sprite m_pSprite = null!;
    public Node m_pBadge = null!;

    protected override void Show(SocialElement element)
    {
        m_pSprite.SpriteName = Chat.GetEmoticonSpriteName(element.Meta);
        m_pSprite.Color = element.IsUnLock ? Color.White : s_locked;
        m_pBadge.Active = element.IsNew;
    }

    /// <summary>
    /// Locked emoticons are passed on too, since Send chooses between sending and the notice.
    /// </summary>
    [Bound]
    void onClickEmoticon() => Node.GetAbove<ChatEmojiContainer>()?.Send(Data);
}
