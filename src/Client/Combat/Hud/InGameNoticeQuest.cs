namespace Ardo.Combat;

/// <summary>Short messages about quest progress. A new message pushes the older messages up.</summary>
public sealed class InGameNoticeQuest : Component
{
    const int STEP = 30;

    public List<InGameNoticeQuestItem> m_listNoticeItem = [];

    readonly List<InGameNoticeQuestItem> m_listActiveItem = [], m_listDeActiveItem = [];

    public void Initialize()
    {
        foreach (InGameNoticeQuestItem item in m_listNoticeItem)
        {
            item.Initialize(OnReturnItem);
            m_listDeActiveItem.Add(item);
        }
    }

    public void Set(string strMessage)
    {
        // When all lines are in use, the line of the oldest message is reused.
        InGameNoticeQuestItem? item = m_listDeActiveItem.FirstOrDefault() ?? m_listActiveItem.LastOrDefault();
        if (item is null) return;
        m_listDeActiveItem.Remove(item);
        m_listActiveItem.Remove(item);
        m_listActiveItem.Insert(0, item);
        item.Set(strMessage);
        for (int i = 0; i < m_listActiveItem.Count; i++) m_listActiveItem[i].MoveTo((i - 1) * STEP);
    }

    void OnReturnItem(InGameNoticeQuestItem item)
    {
        m_listActiveItem.Remove(item);
        m_listDeActiveItem.Add(item);
    }
}
