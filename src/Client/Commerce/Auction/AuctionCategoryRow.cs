using Ardo.Ui;
using auctioncategory_meta;

namespace Ardo.Commerce;

/// <summary>An item category: its icon and its name.</summary>
public sealed class AuctionCategoryRow : Row<auctioncategory_data>
{
    public Sprite m_sign = null!;
    public Label m_lbName = null!;

    protected override void Show(auctioncategory_data kind) => (m_sign.SpriteName, m_lbName.Text) = (kind.Path, kind.Name);
}
