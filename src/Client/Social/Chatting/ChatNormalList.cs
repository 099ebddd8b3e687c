using Ardo.Data;

namespace Ardo.Social;

/// <summary>The newest lines of a channel or a conversation, one below the other; the last one is in sight.</summary>
public sealed class ChatNormalList : Component
{
    const float GAP = 10;

    public ScrollView m_ScrollView = null!;

    /// <summary>As many as are ever shown.</summary>
    public List<ChatNormalSlot> m_listSlot = [];

    public Node m_objEmpty = null!;

    /// <param name="bPartner">In a conversation nobody needs to read who speaks on which channel.</param>
    public void SetList(IReadOnlyList<Chat.Cache> liCacheList, bool bPartner)
    {
        Chat.Cache[] lines = [.. liCacheList.TakeLast(m_listSlot.Count)];
        float below = 0;
        for (int i = 0; i < m_listSlot.Count; i++)
        {
            ChatNormalSlot slot = m_listSlot[i];
            slot.Node.Active = i < lines.Length;
            if (i >= lines.Length) continue;
            slot.SetData(lines[i], bPartner);
            slot.Node.LocalPosition = new(0, -below, 0);
            below += slot.Height + GAP;
        }
        m_objEmpty.Active = lines.Length == 0;
        // A short talk begins at the top, a long one shows its end.
        m_ScrollView.ContentPivot = below > m_ScrollView.panel.Height ? Pivot.BottomLeft : Pivot.TopLeft;
        m_ScrollView.ResetPosition();
    }
}
