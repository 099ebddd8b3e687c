using Ardo.Data;

namespace Ardo.Content;

/// <summary>Shown after a failed run.</summary>
public sealed class DungeonResultUI_Fail : Component
{
    public Label m_lbDungeonName = null!;

    public void Show(bool isShow)
    {
        Node.Active = isShow;
        m_lbDungeonName.Text = DataManager.Instance.Access<Dungeon>().DungeonMeta?.Title ?? "";
    }
}
