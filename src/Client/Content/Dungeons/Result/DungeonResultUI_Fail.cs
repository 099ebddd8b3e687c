using Ardo.Data;

namespace Ardo.Content;

/// <summary>A dungeon that didn't go well.</summary>
public sealed class DungeonResultUI_Fail : Component
{
    public Label m_lbDungeonName = null!;

    public void Show(bool isShow)
    {
        Node.Active = isShow;
        m_lbDungeonName.Text = DataManager.Instance.Access<Dungeon>().DungeonMeta?.Title ?? "";
    }
}
