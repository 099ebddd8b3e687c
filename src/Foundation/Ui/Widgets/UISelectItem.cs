namespace Ardo.Ui;

/// <summary>A list entry that shows whether it is selected and reports clicks.</summary>
public sealed class UISelectItem : Component, IClick
{
    public List<Node> m_listObject = [];

    Action<Node>? m_onClick;

    public void Select(bool bValue)
    {
        foreach (Node mark in m_listObject) mark.Active = bValue;
    }

    public void SetEvent(Action<Node>? onClick) => m_onClick = onClick;

    public void OnClick() => m_onClick?.Invoke(Node);
}
