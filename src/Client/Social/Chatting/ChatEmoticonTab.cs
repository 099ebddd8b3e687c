using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>A tab for a group of emoticons, with a badge if one of them is new.</summary>
public sealed class ChatEmoticonTab : Row<int>
{
    public Sprite m_pImage = null!;
    public Node m_pBadge = null!;

    protected override void Show(int group)
    {
        m_pImage.SpriteName = $"chat_emoticon_tab_{group:00}";
        m_pBadge.Active = DataManager.Instance.Access<Data.Social>().IsNewEmoticon(group);
    }
}
