using Ardo.Data;
using Ardo.Ui;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>A checkbox that filters the list of rooms by dungeon type.</summary>
public sealed class RoomListFilter : Row<DungeonType_e>
{
    public Toggle m_btnCheck = null!;
    public Label m_lbName = null!;

    public bool IsFiltered => m_btnCheck.Value;

    protected override void Show(DungeonType_e type) =>
        m_lbName.Text = MetaTable.Instance.All<dungeon_data>().FirstOrDefault(row => row.Type == type)?.Title ?? "";
}
