using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>A kind of goods that the shop has.</summary>
public sealed class StoreCategoryItem : Row<store_data>
{
    public Label m_lbName = null!;

    protected override void Show(store_data data) => m_lbName.Text = data.Category_name;
}
