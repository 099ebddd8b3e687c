/*
 * Connects an open button, a close button and one button per entry to a list node, and keeps the
 * index of the selected entry. Initialize must run first, because it adds the click handlers and
 * hides the list. A click on an entry goes through SetSelect, and the select action runs only if
 * that accepts the entry as a new selection.
 */
namespace Ardo.Ui;

/// <summary>Opens a list of buttons and shows the selected entry.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIComboBox : Component
{
    public Node m_objListRoot = null!;
    public Label m_lbSelected = null!;
    public Button m_btnOpenList = null!;
    public Button m_btnCloseList = null!;
    public Item[] m_Items = [];

    int m_nSelectedIndex = -1;
    Action<int>? m_onSelect;

    public int SelectedIndex => m_nSelectedIndex;

    public void Initialize()
    {
        m_btnOpenList.Clicked.Add(OnClickOpen);
        m_btnCloseList.Clicked.Add(OnClickClose);
        foreach (Item item in m_Items) item.button.Clicked.Add(OnClickItem);
        m_objListRoot.Active = false;
        // No entry has index -1, so the first selection is accepted even if it is entry 0.
        m_nSelectedIndex = -1;
    }

    public void Release() => m_onSelect = null;

    public void SetEvent(Action<int>? onSelect) => m_onSelect = onSelect;

    /// <summary>Selects an entry without calling the select action. Returns false if there is no such entry or it is selected already.</summary>
    public bool SetSelect(int nIndex)
    {
        if (nIndex < 0 || nIndex >= m_Items.Length || nIndex == m_nSelectedIndex) return false;
        m_nSelectedIndex = nIndex;
        m_lbSelected.Text = m_Items[nIndex].label.Text;
        return true;
    }

    void OnClickOpen() => m_objListRoot.Active = true;

    void OnClickClose() => m_objListRoot.Active = false;

    void OnClickItem()
    {
        // The handler is shared by the entries, so the clicked one is found through its button.
        // Without a match the index is -1, which SetSelect rejects; the list closes in either
        // case.
        int index = Array.FindIndex(m_Items, item => item.button == Button.Current);
        if (SetSelect(index)) m_onSelect?.Invoke(index);
        m_objListRoot.Active = false;
    }

    public sealed class Item
    {
        public Button button = null!;
        public Label label = null!;
    }
}
