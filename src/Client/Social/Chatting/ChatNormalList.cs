using Ardo.Data;

namespace Ardo.Social;

/// <summary>The latest lines of a channel or conversation, scrolled to the last one.</summary>
public sealed class ChatNormalList : Component
{
    const float GAP = 10;

    public ScrollView m_ScrollView = null!;

    /// <summary>One slot per line. Their number limits how many lines are shown.</summary>
    public List<ChatNormalSlot> m_listSlot = [];

    public Node m_objEmpty = null!;

    public void SetList(IReadOnlyList<Chat.Cache> liCacheList)
    {
        Chat.Cache[] lines = [.. liCacheList.TakeLast(m_listSlot.Count)];
        float below = 0;
        for (int i = 0; i < m_listSlot.Count; i++)
        {
            ChatNormalSlot slot = m_listSlot[i];
            slot.Node.Active = i < lines.Length;
            if (i >= lines.Length) continue;
            slot.SetData(lines[i]);
            slot.Node.LocalPosition = new(0, -below, 0);
            below += slot.Height + GAP;
        }
        m_objEmpty.Active = lines.Length == 0;
        // A short list begins at the top, a long one is scrolled to its end.
        m_ScrollView.ContentPivot = below > m_ScrollView.panel.Height ? Pivot.BottomLeft : Pivot.TopLeft;
        m_ScrollView.ResetPosition();
    }
}
