using Ardo.Data;
using ardo_define;

namespace Ardo.Core;

/// <summary>Activates some nodes once a milestone of the game has been released on the server, and others until then.</summary>
public sealed class MileStoneChecker : Component
{
    public Milestone m_eTarget = Milestone.M10;
    public List<Node> m_listObj = [];
    public List<Node> m_listReverseObj = [];
    public List<Grid> m_listGrid = [];
    public bool m_bUseGrid;

    protected override void OnEnabled()
    {
        bool reached = m_eTarget.IsReached();
        foreach (Node part in m_listObj) part.Live()?.Active = reached;
        foreach (Node part in m_listReverseObj) part.Live()?.Active = !reached;
        if (!m_bUseGrid) return;
        foreach (Grid grid in m_listGrid) grid.Live()?.Reposition();
    }
}
