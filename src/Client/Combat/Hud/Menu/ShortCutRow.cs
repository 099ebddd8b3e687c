namespace Ardo.Combat;

/// <summary>Lays out its children from right to left; hidden children take no space.</summary>
public sealed class ShortCutRow : Component
{
    public int m_nStep = 42;

    int m_nShown = -1;

    protected override void LateStep()
    {
        int shown = 0, place = 0;
        foreach (Node cell in Node.Children) shown = (shown << 1) | (Shows(cell) ? 1 : 0);
        if (shown == m_nShown) return;
        m_nShown = shown;
        foreach (Node cell in Node.Children)
            if (Shows(cell)) cell.LocalPosition = new(-m_nStep * place++, 0, 0);
    }

    /// <summary>Returns whether a child is visible. A feature's group of buttons is visible if at least one of its buttons is active.</summary>
    static bool Shows(Node cell)
    {
        if (!cell.Active || cell.Get<Widget>() is not null) return cell.Active;
        foreach (Node part in cell.Children)
            if (part.Active) return true;
        return false;
    }
}
