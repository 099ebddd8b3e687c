using Ardo.Data;

namespace Ardo.Social;

/// <summary>The latest lines of a channel or conversation, scrolled to the last one.</summary>
public sealed class ChatNormalList : Component
{
    const float GAP = 10, GLIDE = 8;

    public ScrollView m_ScrollView = null!;

    /// <summary>One slot per line. Their number limits how many lines are shown.</summary>
    public List<ChatNormalSlot> m_listSlot = [];

    public Node m_objEmpty = null!;

    /// <param name="liCacheList">The lines, oldest first.</param>
    /// <param name="isNew">Whether a line has just arrived. The list then glides to it.</param>
    public void SetList(IReadOnlyList<Chat.Cache> liCacheList, bool isNew)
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
        bool isLong = below > m_ScrollView.panel.Height;
        m_ScrollView.ContentPivot = isLong ? Pivot.BottomLeft : Pivot.TopLeft;
        Vector3 before = m_ScrollView.Node.LocalPosition;
        m_ScrollView.ResetPosition();
        if (!isNew || !isLong) return;
        // The list glides from its previous position, but at least from one line above the end. Otherwise it wouldn't move if the oldest line was removed.
        Vector3 end = m_ScrollView.Node.LocalPosition;
        m_ScrollView.MoveRelative(new(0, Math.Min(before.Y - end.Y, -m_listSlot[lines.Length - 1].Height - GAP), 0));
        m_ScrollView.SpringTo(end, GLIDE);
    }
}
