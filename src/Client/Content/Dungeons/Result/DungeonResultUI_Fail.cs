using Ardo.Data;

namespace Ardo.Content;

/// <summary>Shown after a failed run.</summary>
public sealed class DungeonResultUI_Fail : Component
{
    public Label m_lbDungeonName = null!;

    /// <summary>Effects that appear when the title has moved in.</summary>
    public List<Node> m_listTitleEffect = [];

    public void Show(bool isShow)
    {
        Node.Active = isShow;
        m_lbDungeonName.Text = DataManager.Instance.Access<Dungeon>().DungeonMeta?.Title ?? "";
    }

    [Bound]
    void OnFinishTitleMove()
    {
        foreach (Node effect in m_listTitleEffect) effect.Active = true;
    }
}
