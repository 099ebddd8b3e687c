/*
 * Shows the selected entry on a label and the choices in a list that a button opens. Initialize
 * stores the strings and actions, then reuses items or copies new ones from the sample; a click on
 * an item comes back through OnClickItem, which selects, closes and reports. Items aren't
 * destroyed when the list shrinks, but hidden for later use.
 */
namespace Ardo.Ui;

/// <summary>A drop-down box with a scrolling list.</summary>
public sealed class CustomDropBox : Component
{
    public Label? m_labelNow;
    public Button m_btnOpen = null!;
    public Node? m_objList;
    public Grid m_grid = null!;
    public ScrollView m_scrollView = null!;
    public CustomDropBoxItem m_SampleDropBoxItem = null!;

    readonly List<CustomDropBoxItem> m_listDropBoxItem = [];
    IReadOnlyList<string> m_listStr = [];
    int m_nSelectedIndex;
    Action<int>? m_clickAction;
    Action? m_clickOpen;

    /// <summary>Sets the entries. Can be called again to replace them.</summary>
    public void Initialize(IReadOnlyList<string>? listStr, int nSelectedIndex, Action? clickOpen, Action<int>? clickAction)
    {
        if (listStr is null) return;
        (m_listStr, m_clickOpen, m_clickAction) = (listStr, clickOpen, clickAction);
        SetIndex(nSelectedIndex);
        CreateItems();
        // With five items and three new entries, items 0 to 2 get new texts, and 3 and 4 are
        // hidden.
        for (int i = 0; i < m_listDropBoxItem.Count; i++)
        {
            bool used = i < listStr.Count;
            if (used) m_listDropBoxItem[i].Initialize(i, listStr[i], OnClickItem);
            m_listDropBoxItem[i].Node.Active = used;
        }
        m_grid.Reposition();
    }

    /// <summary>
    /// Stores the index unchecked but shows entry 0 if it is out of range: with three entries, 5
    /// shows entry 0 while GetSelectedIndex returns 5. Doesn't call the click action.
    /// </summary>
    public void SetIndex(int nIndex)
    {
        m_nSelectedIndex = nIndex;
        if (m_listStr.Count > 0) m_labelNow?.Text = m_listStr[nIndex >= 0 && nIndex < m_listStr.Count ? nIndex : 0];
    }

    public int GetSelectedIndex() => m_nSelectedIndex;

    /// <summary>Closes the list. Returns whether it was open.</summary>
    public bool Close()
    {
        bool wasOpen = m_objList?.Active == true;
        ObjectListActive(false);
        return wasOpen;
    }

    public void ObjectListActive(bool bEnable) => m_objList?.Active = bEnable;

    void CreateItems()
    {
        // Active while it is copied, then hidden, so that the sample itself doesn't appear as an
        // entry.
        m_SampleDropBoxItem.Node.Active = true;
        while (m_listDropBoxItem.Count < m_listStr.Count)
        {
            CustomDropBoxItem item = m_SampleDropBoxItem.Copy(m_grid.Node);
            item.Node.LocalScale = Vector3.One;
            item.Node.LocalPosition = default;
            m_listDropBoxItem.Add(item);
        }
        m_SampleDropBoxItem.Node.Active = false;
    }

    [Bound]
    void OnClickOpen()
    {
        if (m_objList is not { } list) return;
        list.Active = !list.Active;
        if (!list.Active) return;
        for (int i = 0; i < m_listDropBoxItem.Count; i++) m_listDropBoxItem[i].SetSelect(i == m_nSelectedIndex);
        m_scrollView.ResetPosition();
        // The entry before the selected one stays visible, so that nobody takes the selected one for the first.
        ListScroll.ResetScrollViewPosition(m_scrollView, m_grid.CellHeight, 0, m_listStr.Count, Math.Max(0, m_nSelectedIndex - 1));
        m_clickOpen?.Invoke();
    }

    /// <summary>
    /// The new index is set and the list closed before the action runs, so the action can read the
    /// selection or reopen the list.
    /// </summary>
    void OnClickItem(int index)
    {
        SetIndex(index);
        ObjectListActive(false);
        m_clickAction?.Invoke(index);
    }
}
