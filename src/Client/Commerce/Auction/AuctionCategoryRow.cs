using Ardo.Ui;
using auctioncategory_meta;

namespace Ardo.Commerce;

/// <summary>An item category, shown as an icon.</summary>
public sealed class AuctionCategoryRow : Row<auctioncategory_data>
{
    public Sprite m_sign = null!;

    protected override void Show(auctioncategory_data kind) => m_sign.SpriteName = kind.Path;
}
