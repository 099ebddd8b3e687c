
namespace Ardo.Ui;

/// <summary>A group of toggles of which one is selected, such as tabs. Reports changes by index and can lock, hide and add toggles.</summary>
public sealed class UIToggleGroup : Component
{
    public const int UNCHECKED_INDEX = -1;

    public int m_nStartIndex;
    public List<Toggle> m_listToggle = [];

    /// <summary>Which of the toggles are locked.</summary>
    public List<bool> m_listLock = [];

    /// <summary>Whether the initial selection doesn't raise the change event.</summary>
    public bool m_notCallEventAtStarted;

    Node[] m_pages = [];
    Action<int, bool>? m_onChanged;
    Action<int, bool>? m_onClickLocked;
    int m_nSelectedIndex = UNCHECKED_INDEX;
    bool m_bStarted;
    bool m_bUseEvent = true;
    bool m_isInit;

    public int Count => m_listToggle.Count;

    public int SelectedIndex => m_nSelectedIndex;

    public int StartIndex => m_nStartIndex;

    public void ApplyData()
    {
        if (m_nStartIndex != UNCHECKED_INDEX && !CheckValidIndex(m_nStartIndex)) m_nStartIndex = 0;
        for (int i = 0; i < Count; i++)
        {
            m_listToggle[i].Group = 0; // this component does the grouping, so the toggles' own groups are off
            m_listToggle[i].StartValue = i == m_nStartIndex;
        }
    }

    public Toggle? GetToggle(int i) => CheckValidIndex(i) ? m_listToggle[i] : null;

    public bool CheckValidIndex(int i) => i >= 0 && i < Count;

    public void AddToggle(Toggle toggle, bool bLock = false)
    {
        m_listToggle.Add(toggle);
        m_listLock.Add(bLock);
        toggle.Changed.Add(OnChangedToggle);
    }

    public void ClearToggle()
    {
        Uncheck();
        foreach (Toggle toggle in m_listToggle) toggle.Changed.Remove(OnChangedToggle);
        m_listToggle.Clear();
        m_listLock.Clear();
        m_nSelectedIndex = UNCHECKED_INDEX;
    }

    public void SetLock(int i, bool bLock)
    {
        if (i >= 0 && i < m_listLock.Count) m_listLock[i] = bLock;
    }

    /// <summary>Sets the actions for changes and for clicks on locked toggles. If onClickLocked is null, the previous action is kept.</summary>
    public void SetEvent(Action<int, bool>? onChanged, Action<int, bool>? onClickLocked = null)
    {
        m_onChanged = onChanged;
        if (onClickLocked is not null) m_onClickLocked = onClickLocked;
    }

    /// <summary>Sets the page that each tab shows; tabs can share a page. Deactivates all other pages.</summary>
    public void SetPages(params Component[] pages)
    {
        m_pages = [.. pages.Select(page => page.Node)];
        ShowPage(m_bStarted ? m_nSelectedIndex : m_nStartIndex);
    }

    /// <summary>Selects a toggle, with or without calling the change action.</summary>
    public void Check(int i, bool bUseEvent = true)
    {
        if (!CheckValidIndex(i)) return;
        if (!m_bStarted) ShowPage(m_nStartIndex = i);
        (bool useEvent, Toggle? current) = (m_bUseEvent, Toggle.Current);
        (m_bUseEvent, Toggle.Current) = (bUseEvent, null); // a Toggle.Current left from an outer event would suppress this change
        m_listToggle[i].Value = true;
        (m_bUseEvent, Toggle.Current) = (useEvent, current);
    }

    /// <summary>Selects a toggle and calls the change action even if it is selected already.</summary>
    public void ForceCheck(int i)
    {
        m_isInit = true;
        m_notCallEventAtStarted = false;
        if (i != m_nSelectedIndex)
        {
            Check(i);
            return;
        }
        if (!CheckValidIndex(i)) return;
        if (!m_bStarted) m_nStartIndex = i;
        if (!m_bUseEvent || m_onChanged is null) return;
        if (m_onClickLocked is not null && m_listLock[i]) m_onClickLocked(i, true);
        else m_onChanged(i, true);
    }

    public void Uncheck()
    {
        if (!m_bStarted)
        {
            m_nStartIndex = UNCHECKED_INDEX;
            return;
        }
        if (!CheckValidIndex(m_nSelectedIndex)) return;
        SwitchOff(m_listToggle[m_nSelectedIndex]);
        m_nSelectedIndex = UNCHECKED_INDEX;
    }

    public void SetActiveToggle(int i, bool bActive) => GetToggle(i)?.Active = bActive;

    public void SetActiveToggles(int nStart, int nEnd, bool bActive)
    {
        for (int i = nStart; i < nEnd; i++) m_listToggle[i].Active = bActive;
    }

    public void SetEnableToggle(int i, bool bEnable, bool bUseCollider)
    {
        if (GetToggle(i) is not { } toggle) return;
        toggle.Enabled = bEnable;
        if (toggle.Node.Get<TouchArea>() is { } area) area.Enabled = bUseCollider;
    }

    public void SetAllEnableToggle(bool bEnable, bool bUseCollider)
    {
        for (int i = 0; i < Count; i++) SetEnableToggle(i, bEnable, bUseCollider);
    }

    /// <summary>Returns the first visible tab whose content is open for the player; if none is open, the last visible one.</summary>
    public int GetFirstActiveTabIndex()
    {
        int last = UNCHECKED_INDEX;
        for (int i = 0; i < Count; i++)
        {
            if (!m_listToggle[i].Active) continue;
            if (bOpenContentsByIndex(i)) return i;
            last = i;
        }
        return last;
    }

    public bool bOpenContentsByIndex(int i) => i < Count && (m_listToggle[i].Node.Get<ILock>()?.Open ?? true);

    public int ToIndex(Toggle? toggle) => toggle is null ? UNCHECKED_INDEX : m_listToggle.IndexOf(toggle);

    protected override void OnCreated()
    {
        while (m_listLock.Count < Count) m_listLock.Add(false);
    }

    protected override void Start()
    {
        ApplyData();
        foreach (Toggle toggle in m_listToggle) toggle.Changed.Add(OnChangedToggle);
        m_bStarted = true;
    }

    void OnChangedToggle()
    {
        int index = ToIndex(Toggle.Current);
        if (index < 0) return;
        bool on = m_listToggle[index].Value;
        if (on && index != m_nSelectedIndex)
        {
            if (m_listLock[index])
            {
                m_onClickLocked?.Invoke(m_nSelectedIndex, true);
                return;
            }
            Toggle? current = Toggle.Current;
            if (CheckValidIndex(m_nSelectedIndex))
            {
                Toggle.Current = null; // so that the previous toggle reports that it is off
                SwitchOff(m_listToggle[m_nSelectedIndex]);
                Toggle.Current = current;
            }
            m_listToggle[index].Guard = static value => value;
            m_nSelectedIndex = index;
        }
        if (m_bUseEvent && (!m_notCallEventAtStarted || m_isInit)) m_onChanged?.Invoke(index, on);
        if (on) ShowPage(m_nSelectedIndex);
        m_isInit |= on;
    }

    void ShowPage(int index)
    {
        Node? shown = m_pages.ElementAtOrDefault(index);
        foreach (Node page in m_pages)
            if (page != shown) page.Active = false;
        shown?.Active = true;
    }

    static void SwitchOff(Toggle toggle)
    {
        toggle.Guard = null;
        if (toggle.Enabled) toggle.Value = false;
    }
}
