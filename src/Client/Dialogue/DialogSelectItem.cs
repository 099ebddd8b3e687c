namespace Ardo.Dialogue;

/// <summary>Two answers to choose from: the first click selects an answer, a click on the selected one confirms it.</summary>
public sealed class DialogSelectItem : Component
{
    public Label m_lbSelectDesc01 = null!, m_lbSelectDesc02 = null!;
    public Node m_spSelectImage01 = null!, m_spSelectImage02 = null!;
    public Button m_btnSelect01 = null!, m_btnSelect02 = null!;

    /// <summary>Called with the index of the chosen answer, 0 or 1.</summary>
    public Action<int>? m_pSelectIndex;

    int m_nSelectIndex;

    public void SetDescript(IReadOnlyList<string> listDesc)
    {
        (m_lbSelectDesc01.Text, m_lbSelectDesc02.Text) = (listDesc[0], listDesc[1]);
        Mark(0);
        Ui.UIManager.Instance?.ResetReadTime(Node);
    }

    /// <summary>Confirms the selected answer.</summary>
    public void Choose() => m_pSelectIndex?.Invoke(m_nSelectIndex);

    public void Release() => m_pSelectIndex = null;

    protected override void OnCreated()
    {
        m_btnSelect01.Clicked.Add(() => OnClickSelect(0));
        m_btnSelect02.Clicked.Add(() => OnClickSelect(1));
    }

    void OnClickSelect(int nIndex)
    {
        if (nIndex == m_nSelectIndex) Choose();
        else Mark(nIndex);
    }

    void Mark(int nIndex)
    {
        m_nSelectIndex = nIndex;
        (m_spSelectImage01.Active, m_spSelectImage02.Active) = (nIndex == 0, nIndex == 1);
    }
}
