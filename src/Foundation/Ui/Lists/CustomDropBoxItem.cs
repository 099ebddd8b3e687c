/*
 * Shows one entry of a drop-down list and reports its index on a click; Initialize can run again
 * to give the same item another entry.
 */
namespace Ardo.Ui;

public sealed class CustomDropBoxItem : Component
{
    public Label m_labelName = null!;
    public Button m_btn = null!;
    public Node? m_objSelect;

    int m_nIndex = -1;
    Action<int>? m_clickAction;

    public void Initialize(int nIndex, string strName, Action<int>? clickAction)
    {
        (m_nIndex, m_clickAction) = (nIndex, clickAction);
        m_labelName.Text = strName;
    }

    public void SetSelect(bool bEnable) => m_objSelect?.Active = bEnable;

    [Bound]
    void OnClick() => m_clickAction?.Invoke(m_nIndex);
}
