using Ardo.Ui;
using character_meta;

namespace Ardo.Costumes;

/// <summary>A class in the drop-down list that selects the displayed character.</summary>
public sealed class CostumeJobRow : Row<character_data>
{
    public Label m_label = null!;

    protected override void Show(character_data row) => m_label.Text = row.Meta_name;
}
